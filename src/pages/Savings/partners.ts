import type { CurrentUser } from '../../api/records/user'
import { orLocalPage } from '../../api/settings'
import type { InAppBrowserOptions } from '../../native/InAppBrowser'
import { withQuery } from '../../utils/webAddress'
import type { Step } from './shared/Steps'

export type Partner = {
  events: { view: string; open: string; exit: string }
  intro: { title: string; text?: string; steps: Step[]; footnote?: string }
  loadingText?: string
  waiting: { title: string; text: string }
  /** Shown above the buttons. */
  name?: string
  /** The page follows another one of its flow: it keeps a back arrow, and "Exit" closes the whole flow. */
  isSecondPage?: boolean
  address: (user: Pick<CurrentUser, 'id' | 'email' | 'firstName' | 'lastName'>) => string
  browserOptions?: Partial<InAppBrowserOptions>
}

const followUp = (partner: string, product: string) => ({
  title: `Stay tuned for more\n from ${partner}`,
  text: `If you applied for ${product}, they will follow up with you directly.`,
})

export const PARTNERS = {
  bills: {
    events: { view: 'View Billfixers How It Works', open: 'Open Billfixers Browser', exit: 'Exit Billfixers' },
    intro: {
      title: 'How It Works',
      steps: [
        { emoji: '📃', text: 'Provide information about your bills to our partner, Billfixers.' },
        {
          emoji: '⏰',
          text: 'Wait for your bills to be re-negotiated.',
          note: 'Note: your service will never be downgraded.',
        },
        { emoji: '💸', text: 'Save on average $200 per bill.', note: 'You keep 50% of savings, Billfixers gets 50%' },
      ],
    },
    loadingText: 'Loading Billfixers Bill Negotiation...',
    waiting: {
      title: 'Stay tuned from Billfixers',
      text: 'If you submitted a bill, Billfixers will be in touch over the next 3 weeks with updates on your negotiation (note: negotiation times are temporarily longer than usual).',
    },
    name: 'Billfixers',
    isSecondPage: true,
    address: ({ email, firstName, lastName }) =>
      withQuery(orLocalPage(process.env.EXPO_PUBLIC_BILLFIXERS_WIDGET_URL, 'billfixers'), {
        email,
        firstName,
        lastName,
        partner_referral_code: 'zuvi',
      }),
  },

  lifeInsurance: {
    events: {
      view: 'View LifeInsuranceHowItWorks - Haven',
      open: 'LifeInsurance Provider Link Opened - Haven',
      exit: 'LifeInsurance Exit - Haven',
    },
    intro: {
      title: 'Save on Life Insurance',
      text: 'Zuvi partners with Haven to offer affordable term life insurance',
      steps: [
        { emoji: '👀', text: 'Apply in 5 minutes.' },
        { emoji: '🔎', text: 'Get an instant approval decision on adjustable coverage.' },
        { emoji: '💰', text: 'Customize the policy to meet your needs!' },
      ],
    },
    waiting: followUp('Haven', 'a life insurance policy'),
    address: ({ id }) =>
      withQuery(`${orLocalPage(process.env.EXPO_PUBLIC_HAVEN_HOST, 'haven')}/get-started`, {
        utm_source: 'zuvi',
        utm_medium: 'partner',
        utm_campaign: 'leadgen_2022',
        utm_click_id: id,
      }),
    browserOptions: { privateSession: true },
  },

  autoLoan: {
    events: { view: 'View AutoLoan', open: 'Auto Loan Provider Link Opened', exit: 'AutoLoan Exit' },
    intro: {
      title: 'Refinance your Auto Loan',
      text: 'Zuvi partners with Upstart to offer \nauto loan refinancing.',
      steps: [
        { emoji: '👀', text: 'Check your rate in minutes with no \nimpact to your credit score.' },
        { emoji: '💰', text: 'Save with a lower interest rate, or \nlower your monthly payment with \nbetter terms.' },
        { emoji: '✅', text: 'Switch with a click: Upstart will pay \noff your previous loan & update \nyour title.' },
      ],
      footnote: 'Borrowers that accepted their final terms save on average $91/month as of 4/1/2022.',
    },
    waiting: followUp('Upstart', 'an auto loan'),
    address: ({ id }) =>
      withQuery(orLocalPage(process.env.EXPO_PUBLIC_AUTO_LOAN_URL, 'auto-loan/1/2/3'), { subId1: id }),
  },

  personalLoan: {
    events: { view: 'View PersonalLoan', open: 'Loan Provider Link Opened', exit: 'PersonalLoan Exit' },
    intro: {
      title: 'Pay off credit cards',
      text: 'Zuvi partners with Upstart to offer \npersonal loan products.',
      steps: [
        { emoji: '👀', text: 'Check your rate in 5 minutes with no impact to your credit score.' },
        { emoji: '🔎', text: 'Most borrowers receive an instant \ndecision on loans from $1K-50K.' },
        { emoji: '💰', text: 'Access funds in as fast as 1 business \nday.' },
      ],
    },
    waiting: followUp('Upstart', 'a personal loan'),
    address: ({ id }) =>
      withQuery(orLocalPage(process.env.EXPO_PUBLIC_PERSONAL_LOAN_URL, 'personal-loan/code'), { subId1: id }),
  },
} satisfies Record<string, Partner>
