import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PressableRow } from '../../../components/cards/PressableRow'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { CARD_HEIGHT } from '../drawerRules'
import { ConnectionErrorIndicator } from '../shared/ConnectionErrorIndicator'
import { LinkIcon, type LinkIconSource } from '../shared/LinkIcon'
import { StatusDot } from './StatusDot'

type Props = {
  title: string
  subtitle: ReactNode
  status: 'LINKED' | 'ERROR' | 'UNLINKED'
  icon: LinkIconSource
  iconScaleOverride?: number
  /** In place of the chevron; null leaves the right side empty. */
  rightContent?: ReactNode
  /** Makes the whole row a button. */
  onPress?: () => void
}

const CHEVRON = <Icon name="chevron-forward" size={25} color={theme.colors.ICON_SECONDARY} />

/** The row of one linked or linkable source. */
export function AccountsPageConnectionItem(props: Props) {
  const { title, subtitle, status, icon, iconScaleOverride, rightContent = CHEVRON, onPress } = props
  return (
    <PressableRow title={title} onPress={onPress} style={styles.row}>
      <View style={styles.icon}>
        <LinkIcon icon={icon} scale={iconScaleOverride} />
        {status === 'LINKED' && <StatusDot color={theme.colors.ICON_CONNECTED} />}
        {status === 'ERROR' && <ConnectionErrorIndicator />}
      </View>
      <View style={styles.words}>
        <CustomText numberOfLines={1} style={styles.title}>
          {title}
        </CustomText>
        <CustomText numberOfLines={2} style={[styles.subtitle, status === 'ERROR' && styles.danger]}>
          {subtitle}
        </CustomText>
      </View>
      {rightContent}
    </PressableRow>
  )
}

const styles = StyleSheet.create({
  row: {
    height: CARD_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 12,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  icon: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  words: { flex: 1, minHeight: 40, justifyContent: 'space-between' },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  subtitle: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  danger: { color: theme.colors.TEXT_DANGER },
})
