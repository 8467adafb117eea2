import type { DataLinkTask } from '../../api/records/checklist'
import { amountText, weeklyText } from '../../utils/points'

export const DataLinkTaskTitle: Record<DataLinkTask, string> = {
  data_dividends_opt_in: 'Enable Data Dividends',
  intro_survey: 'Take Intro Survey',
  email_link: 'Link Email Receipts',
  savings_survey: 'Take Savings Survey',
  retailer_amazon_link: 'Link Amazon Receipts',
  retailer_walmart_link: 'Link Walmart Receipts',
  plaid_link: 'Link Purchases',
  location_rewards: 'Enable Location Rewards',
  receipt_scan: 'Scan a Receipt',
  browser_extension_install: 'Install Browser Extension',
}

type Subtitle = [plain: string, highlighted?: string]

/** With the points for a week of a shop and for a first card, once they are known. */
export const taskSubtitles = (
  weekly: number | undefined,
  card: number | undefined,
): Record<DataLinkTask, Subtitle> => ({
  data_dividends_opt_in: ['Earn more pts'],
  intro_survey: ['Earn ', '100 pts'],
  email_link: ['Earn ', '300 pts'],
  savings_survey: ['Earn ', '100 pts'],
  retailer_amazon_link: ['Earn ', weeklyText(weekly)],
  retailer_walmart_link: ['Earn ', weeklyText(weekly)],
  plaid_link: ['Earn ', amountText(card)],
  location_rewards: ['Up to ', '1,000 pts/month'],
  receipt_scan: ['', 'Double dip points'],
  browser_extension_install: ['Earn ', '400 pts'],
})
