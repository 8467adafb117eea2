/*
 * Shows the support topics as radio rows and opens what belongs to the chosen one. `TOPICS` drives
 * both halves: the rows are drawn from it, and `open` decides by the keys that an entry has. A
 * topic with a `route` stays within the app's navigation, and the others open an address in the
 * in-app browser.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { settings } from '../../api/settings'
import { useSupportRedirectV2Experiment } from '../../hooks/experiments/useSupportRedirectV2Experiment'
import { INDIGO_BAR_TINT, openInApp } from '../../native/openInApp'
import { ChoiceRow } from './components/ChoiceRow'
import { SupportPage } from './components/SupportPage'

/** A topic leads on to a route, or opens one of the support links or the help centre. */
const TOPICS = [
  { name: 'MISSING_POINTS_FOR_GAME', text: "I'm missing points for a game", route: 'SupportGamesOptions' },
  { name: 'MISSING_POINTS_FOR_OFFER', text: "I'm missing points for an offer", route: 'SupportOffersOptions' },
  { name: 'CASH_OUT', text: "I can't cash out", link: 'cashout' },
  { name: 'RECEIPT_SCANNING', text: 'I have a receipt scanning issue', link: 'receipt_scanning' },
  { name: 'LINKING_AN_ACCOUNT', text: 'I have trouble linking an account', link: 'linking_account' },
  { name: 'DATA_PRIVACY', text: 'I have a data privacy request', link: 'data_privacy' },
  { name: 'MISSING_OTHER_POINTS', text: "I'm missing other points", link: 'other_points' },
  { name: 'DIFFERENT_QUESTION', text: 'I have a different question', link: 'different_question' },
  { name: 'HELP_CENTER', text: 'Take me to the Help Center' },
] as const
/**
 * Thanks to `as const` this is a union of the exact entries. TypeScript can therefore tell from
 * `'route' in topic` which ones have a route, and check each `link` against the keys of `links`.
 */
type Topic = (typeof TOPICS)[number]

export function SupportOptions() {
  const navigation = useNavigation()
  const { links } = useSupportRedirectV2Experiment()
  // Holds an entry of `TOPICS`. Comparing it by identity works because the list is made once,
  // outside the component.
  const [chosen, setChosen] = useState<Topic>()

  function open(topic: Topic) {
    analytics.trackWithProperties('[SupportOptions] - Option Selected', { option: topic.name })
    // Leaves before 'Open Support' is tracked, so that event covers only the topics that open an
    // address.
    if ('route' in topic) return navigation.navigate(topic.route)

    analytics.track('Open Support')
    // This is `false` for a topic without a `link`, such as HELP_CENTER. The `||` below sends
    // that, and a link with no address, to the help centre; `??` would let `false` through.
    const address = 'link' in topic && links[topic.link]
    void openInApp(address || settings.helpCenterUrl, { dismissButtonStyle: 'cancel', barTintColor: INDIGO_BAR_TINT })
  }

  return (
    <SupportPage headline="How can we help you today?" onNext={chosen && (() => open(chosen))}>
      {TOPICS.map((topic) => (
        <ChoiceRow key={topic.name} isChosen={topic === chosen} onPress={() => setChosen(topic)}>
          {topic.text}
        </ChoiceRow>
      ))}
    </SupportPage>
  )
}
