import { useNavigation } from '@react-navigation/native'
import { analytics } from '../../analytics/analytics'
import gmailIcon from '../../assets/EmailLinking/GmailIconwBg.png'
import { FormButton } from '../../components/buttons/FormButton'
import { LinkIntroduction } from '../../components/layout/LinkIntroduction'
import { Picture } from '../../components/pictures/Picture'
import { Agreement } from '../../components/text/Agreement'
import { useParams } from '../../hooks/navigation'
import { useHoldLinksDuring } from '../../hooks/useHoldLinks'
import { useIsAwaited } from '../../hooks/useIsAwaited'
import { useOnePress } from '../../hooks/useOnePress'
import { wasSkipped } from '../../store/createAppAsyncThunk'
import {
  createEmailJob,
  createEmailLink,
  getLinkedEmailAccounts,
} from '../../store/emailAccounts/emailAccountsOperations'
import { INBOX_HISTORY_DAYS } from '../../store/emailAccounts/emailAccountsRules'
import { inboxBonusOf, readInboxBonus } from '../../store/emailAccounts/inboxBonus'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { isOutcomeOpen } from '../../store/sendOnce'
import { sameUser } from '../../utils/sameUser'
import { benefitsOf, descriptionOf } from './emailTexts'
import { useEmailOffer } from './useEmailOffer'

const SIGN_IN = 'Sign In With Gmail'
const RECENT_DAYS = 14

async function trackStart(bonus: Promise<number>) {
  const same = sameUser()
  const incentive = await bonus
  if (same()) analytics.trackWithProperties('[EmailLinking] Start Email Login', { incentive })
}

/** Says what an inbox earns, and links a new one or a broken one again. */
export function EmailLinkHowItWorks() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const { isRelinkFlow, account } = useParams<'EmailLinkHowItWorks'>()
  const isLoading = useIsAwaited(getLinkedEmailAccounts)
  const offer = useEmailOffer(useAppSelector(inboxBonusOf) > 0)

  const [signIn] = useHoldLinksDuring(async () => {
    analytics.track('[EmailLinking] EmailLinkingHowItWorks CTA clicked')
    const bonus = dispatch(readInboxBonus())
    void trackStart(bonus)
    const outcome = await dispatch(createEmailLink({ email: (isRelinkFlow && account?.email) || '', after: bonus }))
    if (createEmailLink.rejected.match(outcome)) {
      if (isOutcomeOpen(outcome.error)) return
      if (!wasSkipped(outcome.error)) navigation.navigate('EmailLinkHelpPage')
      return
    }

    const emailAccount = outcome.payload
    const lookbackDays = emailAccount.historicalPullComplete ? RECENT_DAYS : INBOX_HISTORY_DAYS
    void dispatch(createEmailJob({ emailAccount, lookbackDays }))
    const incentive = await bonus
    analytics.trackWithProperties('[EmailLinking] Email Login Page Success', { incentive })
    navigation.navigate('EmailLinkingSuccess', { isFirstLink: incentive > 0 })
  })

  return (
    <LinkIntroduction
      closeEvent="[EmailLinking] Close EmailLinkingHowItWorks page"
      picture={<Picture source={gmailIcon} size={80} />}
      title="Get Paid for Email Receipts"
      description={descriptionOf(offer)}
      benefits={benefitsOf(offer)}
      isLoading={isLoading}
      smallPrint={<Agreement button={SIGN_IN} />}
      footer={<FormButton isPrimary icon="lock-closed" title={SIGN_IN} onPress={press(signIn)} />}
    />
  )
}
