import { useNavigation } from '@react-navigation/native'
import { useMemo } from 'react'
import { analytics } from '../../../analytics/analytics'
import { useLoad } from '../../../hooks/useLoad'
import { getInsuranceAccounts } from '../../../store/autoInsurance/autoInsuranceOperations'
import { shuffleList } from '../../../utils/shuffle'
import { useAutoInsuranceAccounts } from '../../Insurance/shared/useAutoInsuranceAccounts'
import { SavingsCard } from '../shared/SavingsCard'
import { useFeature } from '../shared/useFeature'

/** By the route that each card opens. */
const PARTNER_CARDS = {
  LifeInsurance: {
    earnings: '$10',
    description: 'Life Insurance',
    details: 'Starting at $10/month',
    buttonText: 'Apply Now',
    event: 'LifeInsurance CTA Clicked - Haven',
  },
  AutoLoan: {
    earnings: '$91',
    description: 'Auto Loan Refi',
    details: '$91/mo average savings',
    buttonText: 'Lower Rate',
    event: 'AutoLoan CTA Clicked - Upstart',
  },
  PersonalLoan: {
    earnings: '$1K',
    description: 'Pay off credit cards',
    details: 'Loans from $1K-50K',
    buttonText: 'Check Rate',
    event: 'PersonalLoan CTA Clicked - Upstart',
  },
}

export function PersonalizationCardList() {
  const autoInsurance = useFeature('AutoInsurance')
  const lifeInsurance = useFeature('LifeInsurance')
  const autoLoan = useFeature('AutoLoan')
  const personalLoan = useFeature('PersonalLoan')
  const loans = useMemo(
    () => shuffleList([autoLoan && ('AutoLoan' as const), personalLoan && ('PersonalLoan' as const)]),
    [autoLoan, personalLoan],
  )

  return (
    <>
      {autoInsurance && <PersonalizedAuto />}
      {lifeInsurance && <PartnerCard route="LifeInsurance" />}
      {loans.map((route) => route && <PartnerCard key={route} route={route} />)}
    </>
  )
}

function PartnerCard({ route }: { route: keyof typeof PARTNER_CARDS }) {
  const navigation = useNavigation()
  const { event, ...texts } = PARTNER_CARDS[route]

  function open() {
    analytics.track(event)
    navigation.navigate(route)
  }

  return <SavingsCard {...texts} onPress={open} />
}

function PersonalizedAuto() {
  const navigation = useNavigation()
  const { hasAtleastOneTrellisSavedAccount } = useAutoInsuranceAccounts()
  useLoad(getInsuranceAccounts)

  function open() {
    analytics.trackWithProperties('[Personalization] Navigate to Insurance', { bonus: 0, hasNewExperience: true })
    navigation.navigate('InsuranceSavings')
  }

  return (
    <SavingsCard
      earnings="$84"
      earningsType="AVG"
      description="Auto Insurance"
      details="$84/mo average savings"
      buttonText={hasAtleastOneTrellisSavedAccount ? 'View Quotes' : 'Lower Rate'}
      onPress={open}
    />
  )
}
