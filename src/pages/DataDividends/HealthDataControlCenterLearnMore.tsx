import { Explainer } from './components/Explainer'
import { HOW_TO_DELETE, type Question } from './explainerText'
import { BUSINESSES, PRIVACY_POLICY } from './shared/prose'

const QUESTIONS: Question[] = [
  {
    question: 'What is health data?',
    answer: [
      'Health data is anything that says something about your health or fitness.',
      'With the switches in Health Data Controls you can turn its collection off for one source, or altogether.',
    ],
  },
  {
    question: 'What is self-reported health data?',
    answer: [
      'It is what you tell us in health surveys in the app, custom health studies included. To take part in a study, you need to have it turned on.',
    ],
  },
  {
    question: 'What is observed health data?',
    answer: [
      'It is health data that is derived from your location, your linked bank, retailer and email accounts, and the receipts you scan.',
    ],
  },
  {
    question: 'What is Apple Health or Google Fit data?',
    answer: [
      'It is the activity and health data that you choose to share from Apple Health or Google Fit.',
      'Turning it off unlinks those accounts and ends your weekly health rewards.',
    ],
  },
  {
    question: 'If I turn health data off, is it deleted?',
    answer: ['No. Turning it off does not delete what has been collected.', HOW_TO_DELETE],
  },
  {
    question: 'How is my health data used, and why do I need Data Dividends?',
    answer: [
      ['It is used, alongside your other data, in market research for ', BUSINESSES, '.'],
      [
        'Market research is a part of Data Dividends, so sharing health data needs them turned on. ',
        BUSINESSES,
        ' receive it in aggregate, as our ',
        { ...BUSINESSES, label: PRIVACY_POLICY.label },
        ' describes.',
      ],
    ],
  },
  {
    question: 'What are custom health studies?',
    answer: [
      ['They are focused, non-clinical studies that we run for or with ', BUSINESSES, '.'],
      'For example, a study may look at how people’s sleep changes with their daily activity.',
    ],
  },
]

export function HealthDataControlCenterLearnMore() {
  return <Explainer title="Health Data" questions={QUESTIONS} />
}
