import { StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { useErrorCardDesignExperiment } from '../../../hooks/experiments/useErrorCardDesignExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import { theme } from '../../../theme/theme'
import type { LinkIconSource } from '../shared/LinkIcon'
import { useErrorWording } from '../shared/useErrorWording'
import { usePendingConnectionsDrawer } from '../shared/usePendingConnectionsDrawer'
import { AccountsPageConnectionItem } from './AccountsPageConnectionItem'

type Props = {
  title: string
  icon: LinkIconSource
  /** The button's label when the design experiment sets none. */
  controlLabel?: 'Fix Error' | 'Re-link'
  onFix: () => void
}

/** A broken link with the button that starts its repair. A repair hides the drawer but keeps its session active. */
export function UnifiedConnectionErrorCard({ title, icon, controlLabel = 'Fix Error', onFix }: Props) {
  const press = useOnePress()
  const { closeDrawer } = usePendingConnectionsDrawer()
  const { isBlack, isReVerify } = useErrorCardDesignExperiment()
  const label = isReVerify ? 'Re-verify' : isBlack ? 'Fix Error' : controlLabel

  function fix() {
    onFix()
    closeDrawer()
  }

  return (
    <AccountsPageConnectionItem
      status="ERROR"
      icon={icon}
      title={title}
      subtitle={useErrorWording().one}
      rightContent={
        <Touchable onPress={press(fix)} style={[styles.button, isBlack && styles.black]}>
          <CustomText style={styles.label}>{label}</CustomText>
        </Touchable>
      }
    />
  )
}

const styles = StyleSheet.create({
  button: {
    height: 42,
    minWidth: 80,
    paddingHorizontal: 12,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: theme.colors.BG_DANGER,
  },
  black: { backgroundColor: theme.colors.TEXT_PRIMARY },
  label: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_INVERSE },
})
