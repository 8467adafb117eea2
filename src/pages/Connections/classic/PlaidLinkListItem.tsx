import { StyleSheet, View } from 'react-native'
import type { PlaidLink } from '../../../api/records/links'
import { Touchable } from '../../../components/buttons/Touchable'
import { CardButton } from '../../../components/cards/CardButton'
import { ERROR_ORANGE } from '../../../components/cards/TaskItem'
import { Icon } from '../../../components/icons/Icon'
import { StatusBadge } from '../../../components/icons/StatusBadge'
import { nav } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { theme } from '../../../theme/theme'
import { institutionLogoOf } from '../shared/connectionErrors'
import { LinkIcon } from '../shared/LinkIcon'
import { FixSource, trackFix } from '../shared/repairs'
import { CLASSIC_ICON_SIZE, ClassicRow, Detail, grounds } from './ClassicRow'

export function PlaidLinkListItem({ item }: { item: PlaidLink }) {
  const press = useOnePress()
  const { isExpired, institutionName } = item

  const unlink = () => nav.navigate('UnlinkAccount', { type: 'PLAID_ACCOUNT', item })

  function relink() {
    trackFix(FixSource.CLASSIC_ROW, 'plaid', { institution_name: institutionName })
    nav.navigate('LinkBank', { isRelink: true, item })
  }

  return (
    <ClassicRow
      title={isExpired ? 'Account link error' : institutionName}
      titleStyle={isExpired ? styles.error : undefined}
      style={isExpired ? [styles.expired, grounds.outlined] : grounds.LINKED}
      icon={
        <View>
          <View style={styles.logo}>
            <LinkIcon icon={institutionLogoOf(item)} size={CLASSIC_ICON_SIZE} />
          </View>
          {isExpired && <StatusBadge status="error" on={CLASSIC_ICON_SIZE} />}
        </View>
      }
      right={
        isExpired ? (
          <CardButton title="Re-link" onPress={press(relink)} style={styles.relink} />
        ) : (
          <View style={styles.check}>
            <Icon name="checkmark" size={20} color={theme.colors.ICON_INVERSE} />
          </View>
        )
      }
    >
      <Touchable hitSlop={12} onPress={press(unlink)} style={styles.unlink}>
        <Icon name="trash-outline" size={14} color={theme.colors.ICON_SECONDARY} />
        <Detail tone="dimmed" text="Unlink" />
      </Touchable>
    </ClassicRow>
  )
}

const styles = StyleSheet.create({
  expired: { backgroundColor: '#FFF8F5' },
  // On a phone 360 wide it fits beside the button.
  error: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_DANGER },
  logo: { borderRadius: CLASSIC_ICON_SIZE / 2, overflow: 'hidden' },
  relink: { backgroundColor: ERROR_ORANGE },
  check: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: theme.ZUVI_PURPLE,
  },
  unlink: { alignSelf: 'flex-start', flexDirection: 'row', alignItems: 'center', gap: 4, paddingVertical: 2 },
})
