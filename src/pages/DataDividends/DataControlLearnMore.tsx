import { Explainer } from './components/Explainer'
import { HOW_TO_DELETE, type Question } from './explainerText'
import { BUSINESSES, PRIVACY_POLICY } from './shared/prose'

const QUESTIONS: Question[] = [
  {
    question: 'What are Data Dividends?',
    answer: [
      [BUSINESSES, ' want to use your data for anonymized market research and for personalized ads.'],
      ['When you opt in to Data Dividends, we share your data with ', BUSINESSES, ', and you get paid more for it.'],
    ],
  },
  {
    question: 'Which data is included?',
    answer: [
      ['Data Dividends cover these kinds of data, as our ', PRIVACY_POLICY, ' describes them:'],
      {
        bullets: [
          'Demographics',
          'Transactions of your financial accounts',
          'Digital purchases',
          'Digital accounts',
          'Physical receipts',
          'Survey answers',
          'Health information',
          'App usage',
          'Chat logs',
          'Location',
          'Browsing',
          'Cashback offers',
          'Any other kind that we tell you about before you opt in to it',
        ],
      },
      ['Our ', PRIVACY_POLICY, ' says how each kind is collected.'],
    ],
  },
  {
    question: 'How is my data used?',
    answer: [
      ['With your consent, ', BUSINESSES, ' use it in two ways.'],
      {
        use: 'research',
        text: ['Your data is anonymized, so that ', BUSINESSES, ' can study trends without learning who you are.'],
        example: 'A coffee brand learns how often people in your region buy cold brew.',
      },
      {
        use: 'ads',
        text: [
          'We share your data so that ',
          BUSINESSES,
          ' can show you personalized ads in Zuvi and on other platforms, like Facebook and TikTok. They use it under their own privacy policies.',
        ],
        example: 'You bought running shoes, and later see an offer for a local race.',
      },
    ],
  },
  {
    question: 'If I opt out, is my data still used?',
    answer: [
      'You can opt out at any time under “Data Dividends & Controls” in the sidebar. This is what stops from then on:',
      { use: 'research', text: ['Your data no longer goes into new research for ', BUSINESSES, '.'] },
      { use: 'ads', text: ['We no longer share your data with ', BUSINESSES, ' for personalized ads.'] },
      [
        'We still use your data inside Zuvi, to run the app and to reward you. To stop future collection, unlink a source or turn off the switch of its category. Consents that you gave separately, such as for health or app usage data, have switches of their own. Our ',
        PRIVACY_POLICY,
        ' has the details.',
      ],
    ],
  },
  {
    question: 'If I opt out, is my data deleted?',
    answer: ['No. Opting out does not delete what has been collected.', HOW_TO_DELETE],
  },
]

export function DataControlLearnMore() {
  return <Explainer title="Data Dividends" questions={QUESTIONS} />
}
