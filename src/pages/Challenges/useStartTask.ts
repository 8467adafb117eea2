import { useNavigation } from '@react-navigation/native'
import { analytics } from '../../analytics/analytics'
import type { DataLinkTask } from '../../api/records/checklist'
import { INTRO_SURVEY_ID } from '../../api/records/task'
import { useDataDividendCallback } from '../../hooks/useDataDividendCallback'
import { useAppSelector } from '../../store/hooks'
import { showFlash } from '../../utils/flash'
import { RetailerLinkSource } from '../../utils/retailers/retailerLinks'

const SOURCE = 'DataLinkChecklist'

/** The flow that completes a task: its family of events, what its event adds, and how it opens. */
type Flow = { family: string; properties?: object; open: () => void }

const useIncompleteIntroSurveyTask = () =>
  useAppSelector(({ task }) =>
    task.currentTasks.find(({ Survey, isCompleted }) => Survey?.id === INTRO_SURVEY_ID && !isCompleted),
  )

/** What the "Start" button of a task does. The flow reports to the server; the checklist marks nothing itself. */
export function useStartTask() {
  const { navigate } = useNavigation()
  const introSurvey = useIncompleteIntroSurveyTask()
  const hasPreviousPlaidLink = useAppSelector((state) => state.linkedAccount.hasPreviousPlaidLink)
  const scanReceipt = useDataDividendCallback(() =>
    navigate('ReceiptScan', { screen: 'ReceiptScanner', params: { source: 'DataChecklist' } }),
  )

  function takeIntroSurvey() {
    if (introSurvey) navigate('Survey', { task: introSurvey })
    else showFlash({ message: "The survey isn't available right now. Please try again later." })
  }

  function linkCard() {
    if (hasPreviousPlaidLink) navigate('LinkBank', { item: null, isRelink: false })
    else navigate('InAppFirstBankLink')
  }

  const retailerLink = (retailerId: string, source: RetailerLinkSource): Flow => ({
    family: 'RetailerLink',
    properties: { retailer: retailerId },
    open: () => navigate('NewLinkedMerchantAccount', { screen: 'LinkAccountStartNew', params: { retailerId, source } }),
  })

  const flows: Record<DataLinkTask, Flow | null> = {
    data_dividends_opt_in: { family: 'DataDividends', open: () => navigate('DataDividends') },
    intro_survey: { family: 'Survey', properties: { surveyType: 'intro' }, open: takeIntroSurvey },
    email_link: { family: 'EmailLink', open: () => navigate('EmailLogin') },
    savings_survey: null,
    retailer_amazon_link: retailerLink('amazon', RetailerLinkSource.DATA_LINK_CHECKLIST_AMAZON),
    retailer_walmart_link: retailerLink('walmart', RetailerLinkSource.DATA_LINK_CHECKLIST_WALMART),
    plaid_link: { family: 'PlaidLink', properties: { hasPreviousPlaidLink }, open: linkCard },
    location_rewards: { family: 'LocationRewards', open: () => navigate('LocationRewards') },
    receipt_scan: { family: 'ReceiptScan', open: scanReceipt },
    browser_extension_install: { family: 'BrowserExtension', open: () => navigate('BrowserExtension') },
  }

  return (task: DataLinkTask) => {
    const click = { task, source: SOURCE }
    analytics.trackWithProperties('[DataLinkChecklist] Start Task Clicked', { ...click, clickLocation: 'TaskItem' })
    const flow = flows[task]
    if (!flow) return
    analytics.trackWithProperties(`[${flow.family}] Opened from DataLinkChecklist`, { ...click, ...flow.properties })
    flow.open()
  }
}
