/*
 * Lets the user pick the goals of an offer whose points are missing, and passes a finished ticket
 * link on to the reminder. The chosen goals decide the marks on the rows, the properties of the
 * tracked event and the content of the link. Goals without a payout are not listed.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import type { NativeOfferGoal } from '../../api/records/offers'
import { PurpleText } from '../../components/text/PurpleText'
import { useSupportRedirectV2Experiment } from '../../hooks/experiments/useSupportRedirectV2Experiment'
import { useParams } from '../../hooks/navigation'
import { groupedPoints } from '../../utils/points'
import { toggled } from '../../utils/toggled'
import { ChoiceRow } from './components/ChoiceRow'
import { ReviewPage } from './components/ReviewPage'
import { inGoalOrder, ticketLink } from './shared/ticketLink'

export function SupportGamesOffersGoals() {
  const { offer, flow } = useParams<'SupportGamesOffersGoals'>()
  const navigation = useNavigation()
  const { links } = useSupportRedirectV2Experiment()
  // Holds the goal objects themselves. `includes` compares by identity, so the rows must be drawn
  // from the objects in `offer.goals` and not from copies made on each render.
  const [goals, setGoals] = useState<NativeOfferGoal[]>([])
  // The link is built at the press, from the goals chosen by then. `flow` is absent when the user
  // comes from the requirements page, which passes the offer alone.
  const next = () =>
    navigation.navigate('SupportReviewGoalsReminder', { offer, link: ticketLink(links, { offer, flow, goals }) })

  return (
    <ReviewPage
      headline="Which goals are you missing points for?"
      subtitle="Select all that apply"
      buttonTitle="Next"
      nextEvent="Goals Selected"
      nextProperties={{ option: goals.map((goal) => goal.displayName), goalCount: goals.length }}
      onNext={goals.length > 0 ? next : undefined}
    >
      {inGoalOrder(offer.goals.filter(({ payout }) => payout > 0)).map((goal, index) => (
        <ChoiceRow
          key={index}
          kind="checkbox"
          isChosen={goals.includes(goal)}
          onPress={() => setGoals((chosen) => toggled(chosen, goal))}
        >
          {`${goal.displayName} - `}
          <PurpleText>{groupedPoints(goal.payout)} pts</PurpleText>
        </ChoiceRow>
      ))}
    </ReviewPage>
  )
}
