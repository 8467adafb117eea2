import { useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { ProgressBar } from '../../components/feedback/ProgressBar'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { CustomText } from '../../components/text/CustomText'
import { SLOW_AFTER } from '../../hooks/loader'
import { useHasWaited } from '../../hooks/useHasWaited'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { createEmailJob, createEmailLink } from '../../store/emailAccounts/emailAccountsOperations'
import { INBOX_HISTORY_DAYS } from '../../store/emailAccounts/emailAccountsRules'
import { readInboxBonus } from '../../store/emailAccounts/inboxBonus'
import { useAppDispatch } from '../../store/hooks'
import { sharedStyles } from '../../theme/sharedStyles'
import { withCommas } from '../../utils/points'
import { LinkEmailIntroduction } from './components/LinkEmailIntroduction'

const PROGRESS = 0.9

type Stage = { name: 'introduction' | 'linking' } | { name: 'linked'; bonus: number }

export function OnboardingLinkEmail() {
  const dispatch = useAppDispatch()
  const { press, goForward } = useOnboardingStep()
  const [stage, setStage] = useState<Stage>({ name: 'introduction' })

  const goOn = press(() => goForward())
  const link = press(async () => {
    analytics.track('[Onboarding] Email Linking Started')
    setStage({ name: 'linking' })
    const bonus = dispatch(readInboxBonus())
    const outcome = await dispatch(createEmailLink({ email: '', after: bonus }))
    if (!createEmailLink.fulfilled.match(outcome)) return setStage({ name: 'introduction' })
    void dispatch(createEmailJob({ emailAccount: outcome.payload, lookbackDays: INBOX_HISTORY_DAYS }))
    analytics.track('[Onboarding] Email Linking Success')
    setStage({ name: 'linked', bonus: await bonus })
  })

  const buttons = (linkTitle: string, goOnTitle: string) => (
    <>
      <FormButton isPrimary icon="lock-closed" title={linkTitle} onPress={link} />
      <FormButton title={goOnTitle} onPress={goOn} />
    </>
  )

  // A sign-in that never ends must not end the onboarding.
  const isSlow = useHasWaited(SLOW_AFTER, stage.name === 'linking')
  const skip = <FormButton title="Skip" onPress={() => goForward()} />

  const frame = { edges: ['bottom'], header: <ProgressBar progress={PROGRESS} /> } as const
  switch (stage.name) {
    case 'introduction':
      return <LinkEmailIntroduction progress={PROGRESS} buttons={buttons('Sign In With Gmail', 'Skip')} />
    case 'linking':
      return <WaitingPage {...frame} title="Securely initiating connection..." footer={isSlow && skip} />
    case 'linked':
      return (
        <SuccessPage
          {...frame}
          message={stage.bonus > 0 && <BonusText points={stage.bonus} />}
          footer={buttons('Add Another Email Account', 'Continue')}
        />
      )
  }
}

function BonusText({ points }: { points: number }) {
  return (
    <CustomText>
      Here's <CustomText style={sharedStyles.link}>{withCommas(points)} point bonus</CustomText> for linking your email
      account
    </CustomText>
  )
}
