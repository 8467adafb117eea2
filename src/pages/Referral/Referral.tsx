import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { Touchable } from '../../components/buttons/Touchable'
import { CardGradient } from '../../components/cards/CardGradient'
import { Page } from '../../components/layout/Page'
import { CustomText } from '../../components/text/CustomText'
import { useBriefly } from '../../hooks/useBriefly'
import { useIsAwaited } from '../../hooks/useIsAwaited'
import { useLoad } from '../../hooks/useLoad'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { getPendingReferrals, getReferralBonus } from '../../store/referral/referralOperations'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { ListSection } from '../Earnings/shared/ListSection'
import { HowItWorks } from './components/HowItWorks'
import { PendingReferralListProvider } from './components/PendingReferralListProvider'
import { useInvitation } from './useInvitation'

export function Referral() {
  const press = useOnePress()
  const { giveReferralBonus, receiveReferralBonus, referralThreshold } = useAppSelector((state) => state.referral)
  const { code, isCopied, copyToClipboard, handleTextPress, handleSharePress } = useInvitation()

  // Both fail without a message: the page works with the default figures and the last list.
  useLoad(getReferralBonus, { refetch: 'never' })
  // The pending referrals would push it down.
  const isHeldBack = useBriefly(useIsAwaited(getPendingReferrals, { refetch: true }))

  // An iPhone never answers when an app was chosen, and cancelled there.
  const share = () => waitAtMost(SECOND, handleSharePress())

  return (
    <Page edges={[]} contentStyle={styles.page}>
      <CustomText role="heading" style={styles.headline}>
        Give {giveReferralBonus} pts. Get {receiveReferralBonus} pts.
      </CustomText>
      <ListSection title="Your Referral Code">
        <CardGradient colors={theme.GRADIENT_COLOR} style={styles.card}>
          <CustomText selectable style={styles.code}>
            {code}
          </CustomText>
          <Touchable activeOpacity={0.7} onPress={press(copyToClipboard)} style={styles.copy}>
            <CustomText style={styles.copyText}>{isCopied ? 'Link Copied To Clipboard!' : 'Copy My Link'}</CustomText>
          </Touchable>
        </CardGradient>
        <View style={styles.ways}>
          <View style={styles.way}>
            <FormButton isPrimary title="Text" icon="chatbubble-outline" onPress={press(handleTextPress)} />
          </View>
          <View style={styles.way}>
            <FormButton isPrimary title="Share" icon="share-outline" onPress={press(share)} />
          </View>
        </View>
      </ListSection>
      <PendingReferralListProvider />
      {!isHeldBack && <HowItWorks referralThreshold={referralThreshold} />}
    </Page>
  )
}

const { SPACER_1, SPACER_2, SPACER_4, SPACER_5, SPACER_8 } = semanticSpacing

const styles = StyleSheet.create({
  page: { padding: SPACER_4, paddingBottom: SPACER_8 },
  headline: { ...theme.textStyles.HEADING_MD, paddingHorizontal: SPACER_1, color: theme.colors.TEXT_PRIMARY },
  card: { padding: SPACER_5, gap: SPACER_4, borderRadius: theme.BUTTON_BORDER_RADIUS },
  code: {
    ...theme.textStyles.HEADING_LG,
    minHeight: theme.textStyles.HEADING_LG.lineHeight,
    letterSpacing: 1,
    textAlign: 'center',
    color: theme.colors.TEXT_INVERSE,
  },
  copy: {
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  copyText: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  ways: { flexDirection: 'row', gap: SPACER_2 },
  way: { flex: 1 },
})
