import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { ChatGPTAccount } from '../../../api/records/links'
import logo from '../../../assets/ChatGPT/ChatGPT.png'
import { Touchable } from '../../../components/buttons/Touchable'
import { ERROR_ORANGE } from '../../../components/cards/TaskItem'
import { Icon } from '../../../components/icons/Icon'
import { StatusBadge } from '../../../components/icons/StatusBadge'
import { Group } from '../../../components/layout/Group'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { FixSource, trackFix } from '../../Connections/shared/repairs'

const LOGO_SIZE = 45

export function ChatGPTAccountListItem({ account }: { account: ChatGPTAccount }) {
  const navigation = useNavigation()
  const press = useOnePress()
  const { email, requiresRelink } = account
  const name = email || 'ChatGPT Account'

  const unlink = press(() => navigation.navigate('UnlinkChatGPTAccount', { item: account, type: 'CHATGPT_ACCOUNT' }))
  const relink = press(() => {
    trackFix(FixSource.CHATGPT_LIST, 'chatgpt', { email })
    analytics.trackWithProperties('[ChatGPT] Re-link Button Pressed', { email })
    navigation.navigate('ChatGPT', { screen: 'ChatGPTLinkHowItWorks' })
  })

  return (
    <Group aria-label={name} style={[styles.card, requiresRelink && styles.brokenCard]}>
      <View>
        <Picture source={logo} size={LOGO_SIZE} />
        {requiresRelink && <StatusBadge status="error" on={LOGO_SIZE} />}
      </View>
      <View style={styles.middle}>
        <CustomText numberOfLines={1} style={[styles.name, requiresRelink && styles.error]}>
          {requiresRelink ? 'Account link error' : name}
        </CustomText>
        <Touchable hitSlop={12} onPress={() => unlink()} style={styles.unlink}>
          <Icon name="trash-outline" size={14} color={theme.colors.ICON_SECONDARY} />
          <CustomText style={styles.unlinkText}>Unlink</CustomText>
        </Touchable>
      </View>
      {requiresRelink ? (
        <Touchable onPress={() => relink()} style={styles.relink}>
          <CustomText style={styles.relinkText}>Re-link</CustomText>
        </Touchable>
      ) : (
        <View style={styles.badge}>
          <Icon name="checkmark" size={16} color={theme.colors.ICON_INVERSE} />
        </View>
      )}
    </Group>
  )
}

const { SPACER_1, SPACER_3, SPACER_4 } = semanticSpacing
const row = { flexDirection: 'row', alignItems: 'center' } as const

const styles = StyleSheet.create({
  card: {
    ...row,
    height: 82,
    gap: SPACER_3,
    paddingHorizontal: SPACER_4,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  brokenCard: { borderWidth: 1, borderColor: ERROR_ORANGE, backgroundColor: '#FFF8F5' },
  middle: { flex: 1 },
  name: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY },
  error: { color: theme.colors.TEXT_DANGER },
  unlink: { ...row, alignSelf: 'flex-start', gap: SPACER_1, paddingVertical: SPACER_1 },
  unlinkText: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  relink: {
    paddingHorizontal: SPACER_4,
    paddingVertical: SPACER_3,
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: ERROR_ORANGE,
  },
  relinkText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_INVERSE },
  badge: {
    ...row,
    justifyContent: 'center',
    width: 26,
    height: 26,
    borderRadius: 13,
    backgroundColor: theme.ZUVI_PURPLE,
  },
})
