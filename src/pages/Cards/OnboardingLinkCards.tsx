import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { BenefitRow } from '../../components/cards/BenefitRow'
import { LoadView } from '../../components/feedback/LoadView'
import { ProgressBar } from '../../components/feedback/ProgressBar'
import { FormPage } from '../../components/layout/FormPage'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { Picture } from '../../components/pictures/Picture'
import { MarkedText } from '../../components/text/MarkedText'
import { useExperiment } from '../../hooks/experiments/useExperiment'
import { useLoad } from '../../hooks/useLoad'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { getPointsSystemMap } from '../../store/pointsSystem/pointsSystemOperations'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { amountText } from '../../utils/points'
import { LinkFooter } from './components/LinkFooter'
import { useFirstCardLink } from './useFirstCardLink'

const PROGRESS = 0.9

const benefitsFor = (bonus: number | undefined) =>
  [
    ['card', `Get [${amountText(bonus, 'points')}] for linking past purchases`],
    ['coin', 'Earn points on [every purchase] going forward'],
    ['cash', 'Find [hundreds of dollars] in savings on bills and fees'],
  ] as const

/** The card step of onboarding. */
export function OnboardingLinkCards() {
  const { press, goForward } = useOnboardingStep()
  const [maySkip, setMaySkip] = useState(useExperiment('PLAID_SKIP_SEP').isExperimentEnabled)
  const { load, isReady, link, isInitiating, isSaving, hasCard, showsBonus, bonus, openBonusText } = useFirstCardLink(
    'OnboardingLinkCards',
    () => setMaySkip(true),
  )
  useLoad(getPointsSystemMap)

  const goToNextPage = press(() => goForward())
  const skip = press(() => {
    analytics.track('[SkippablePlaidLink] Onboarding Plaid Link Skipped')
    return goForward()
  })

  const frame = { edges: ['bottom'], header: <ProgressBar progress={PROGRESS} /> } as const
  if (isInitiating) return <WaitingPage {...frame} title="Securely initiating connection..." />
  if (hasCard) {
    const linkAnother = <FormButton title="Link another card" disabled={!isReady} loading={isSaving} onPress={link} />
    return (
      <SuccessPage
        {...frame}
        message={
          showsBonus && (
            <MarkedText
              text={
                openBonusText ||
                `Here’s [${amountText(bonus, 'point bonus', 'a bonus')}] for completing signup and for linking your card`
              }
            />
          )
        }
        footer={
          <>
            <FormButton isPrimary title="Continue" onPress={goToNextPage} />
            <LoadView load={load} what="card linking" placeholder={linkAnother}>
              {linkAnother}
            </LoadView>
          </>
        }
      />
    )
  }

  // While card linking is down or slow, skipping is the only way to finish onboarding.
  const showsSkip = load.status === 'failed' || load.status === 'slow' || isSaving || (isReady && maySkip)
  return (
    <FormPage
      progress={PROGRESS}
      title="Earn Automatic Rewards"
      subtitle="Link purchases to start earning and saving."
      footer={
        <LinkFooter note="256-bit SSL Encryption" load={load} isSaving={isSaving} onPress={link}>
          {showsSkip && <FormButton title="Skip For Now" onPress={skip} />}
        </LinkFooter>
      }
    >
      <View style={styles.benefits}>
        {benefitsFor(bonus).map(([picture, text]) => (
          <BenefitRow key={picture} icon={<Picture name={picture} size={45} />} text={text} />
        ))}
      </View>
    </FormPage>
  )
}

const styles = StyleSheet.create({ benefits: { gap: semanticSpacing.SPACER_2 } })
