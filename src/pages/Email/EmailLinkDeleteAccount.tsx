import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { analytics } from '../../analytics/analytics'
import { UnlinkQuestion } from '../../components/layout/UnlinkQuestion'
import { PurpleText } from '../../components/text/PurpleText'
import { useParams } from '../../hooks/navigation'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { unlinkEmailAccount } from '../../store/emailAccounts/emailAccountsOperations'
import { useAppDispatch } from '../../store/hooks'

export function EmailLinkDeleteAccount() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useTrackedPress()
  const { account } = useParams<'EmailLinkDeleteAccount'>()
  const { email } = account
  useEffect(() => void analytics.track('[EmailLinking] View Delete Account Page'), [])

  const back = () => navigation.goBack()

  // The root modal reports a failure, over the Accounts tab.
  function unlink() {
    void dispatch(unlinkEmailAccount(account))
    navigation.navigate('Accounts')
  }

  return (
    <UnlinkQuestion
      fade={250}
      picture="exclaim"
      subject={<PurpleText>{email}</PurpleText>}
      message="By unlinking this email, you will no longer earn rewards for this inbox."
      keepTitle="No, I Want To Keep Earning Rewards"
      unlinkTitle="Yes, Unlink Email Inbox"
      onClose={press('[EmailLinking] Close EmailLinkDeleteAccount page', back, { email })}
      onKeep={press('[EmailLinking] Delete Account Page Cancel Click', back, { email })}
      onUnlink={press('[EmailLinking] Delete Account Page Delete Account CTA Click', unlink, { email })}
    />
  )
}
