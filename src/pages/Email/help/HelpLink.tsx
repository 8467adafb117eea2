import { StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { openInApp } from '../../../native/openInApp'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

/** Opens an outside page; the user returns to the same screen. */
export function HelpLink({ title, url, event }: { title: string; url: string; event: string }) {
  const open = useTrackedPress()(event, () => openInApp(url))
  return (
    <Touchable role="link" onPress={() => open()} style={styles.link}>
      <CustomText style={styles.title}>{title} ↗</CustomText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  link: { paddingVertical: semanticSpacing.SPACER_3 },
  title: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_PURPLE, textAlign: 'center' },
})
