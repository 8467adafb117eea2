import { Explainer } from './components/Explainer'
import { HOW_TO_DELETE, type Question } from './explainerText'

const QUESTIONS: Question[] = [
  {
    question: 'What is app usage data?',
    answer: [
      'It is the time you spend in the apps on your phone: which app, when, and for how long.',
      'It leaves out everything you see, type or do inside an app, such as messages, photos and passwords.',
    ],
  },
  {
    question: 'Which apps are tracked?',
    answer: [
      [
        'Mainly gaming, music, entertainment and social apps. See the ',
        { label: 'full list of apps', to: 'appUsageListUrl' },
        '.',
      ],
    ],
  },
  {
    question: 'How is it used for playtime tracking?',
    answer: [
      'We use it to track, verify and reward the time you spend in games, and to pick the paid games that suit you.',
    ],
  },
  {
    question: 'How is it used for Data Dividends?',
    answer: [
      {
        bullets: [
          'To build audiences for personalized ads on other platforms, like Facebook and TikTok',
          'For anonymized market research',
        ],
      },
    ],
  },
  {
    question: 'If I turn app usage data off, is it deleted?',
    answer: [
      'No. Turning off App Usage Data under “Data Dividends & Controls” in the sidebar stops future collection, but does not delete what has been collected.',
      HOW_TO_DELETE,
    ],
  },
]

export function AppUsageDataLearnMore() {
  return <Explainer title="App Usage Data" questions={QUESTIONS} fade={100} />
}
