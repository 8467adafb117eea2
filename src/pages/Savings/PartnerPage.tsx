import { useEffect, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { IconTile } from '../../components/icons/IconTile'
import { Page } from '../../components/layout/Page'
import { useCatchSecondTap } from '../../components/layout/SecondTapGuard'
import { TitleBar } from '../../components/layout/TitleBar'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { PageIntro } from '../../components/text/PageIntro'
import { SmallPrint } from '../../components/text/SmallPrint'
import { closeFlow, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { PARTNERS, type Partner } from './partners'
import { ExitButtons } from './shared/ExitButtons'
import { openPartnerPage } from './shared/partnerBrowser'
import { PartnerName } from './shared/PartnerNames'
import { savingsStyles } from './shared/savingsStyles'
import { Steps } from './shared/Steps'

export const BillNegotiationHowItWorks = () => <PartnerPage partner={PARTNERS.bills} />
export const LifeInsuranceHowItWorks = () => <PartnerPage partner={PARTNERS.lifeInsurance} />
export const AutoLoan = () => <PartnerPage partner={PARTNERS.autoLoan} />
export const PersonalLoan = () => <PartnerPage partner={PARTNERS.personalLoan} />

/** Introduces a partner, opens its page, and afterwards says that the partner will follow up. */
function PartnerPage({ partner }: { partner: Partner }) {
  const { events, intro, waiting, isSecondPage } = partner
  const stack = useStack()
  const press = useOnePress()
  const catchSecondTap = useCatchSecondTap()
  const user = useAppSelector(({ auth }) => auth.currentUser)
  const [phase, setPhase] = useState<'intro' | 'opening' | 'waiting'>('intro')

  useEffect(() => analytics.track(events.view), [events])

  const showBrowser = press(async () => {
    catchSecondTap()
    setPhase('opening')
    analytics.track(events.open)
    await openPartnerPage(partner.address(user), partner.browserOptions)
    setPhase('waiting')
  })
  const goBack = () => stack.goBack()
  const exit = press(() => {
    analytics.track(events.exit)
    if (isSecondPage) closeFlow(stack)
    else stack.goBack()
  })

  if (phase === 'opening') return <WaitingPage spinnerColor="white" title={partner.loadingText} onClose={goBack} />

  const isIntro = phase === 'intro'
  const { title, text } = isIntro ? intro : waiting
  return (
    <Page
      fade={300}
      header={isSecondPage ? <TitleBar onBack={goBack} /> : <TitleBar onClose={isIntro ? goBack : undefined} />}
      contentStyle={isIntro ? savingsStyles.content : savingsStyles.centredContent}
      footer={
        <>
          {isIntro && !!intro.footnote && <SmallPrint>{intro.footnote}</SmallPrint>}
          {!!partner.name && <PartnerName name={partner.name} />}
          {isIntro ? (
            <FormButton isPrimary title="Continue" onPress={showBrowser} />
          ) : (
            <ExitButtons onExit={exit} onReopen={showBrowser} />
          )}
        </>
      }
    >
      <PageIntro picture={<IconTile name="receipt-outline" />} title={title} text={text} hasDivider={false} />
      {isIntro && <Steps steps={intro.steps} />}
    </Page>
  )
}
