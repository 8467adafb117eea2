import { config } from '../../api/config'
import type { TaskRecord } from '../../api/records/task'
import type { CurrentUser } from '../../api/records/user'
import { orLocalPage } from '../../api/settings'
import type { BitLabsSurveyItem } from '../../native/BitLabs'
import { os } from '../../utils/platform'
import { withQuery } from '../../utils/webAddress'
import { hiddenFields } from './shared/hiddenFields'

type Respondent = Pick<CurrentUser, 'id' | 'email' | 'firstName'>

export const isAiSurvey = ({ Survey }: TaskRecord) => Survey?.surveyType === 'zuvi_platform_ai'

/** Undefined when the server sent no address for the task's kind of survey. */
export function surveyAddress(task: TaskRecord, { email, firstName }: Respondent) {
  const { Survey, Transaction, UserId, amount } = task
  // The address of an AI survey already has a query.
  if (isAiSurvey(task)) return Survey?.aiSurveyURL && `${Survey.aiSurveyURL}&${hiddenFields({ userId: UserId })}`
  const fields = hiddenFields({
    ...(Transaction && { transactionid: Transaction.id }),
    userid: UserId,
    emailaddress: email,
    'typeform-welcome': 0,
    platform: os,
    firstname: firstName,
    points: amount,
  })
  return Survey?.typeformURL && `${Survey.typeformURL}?${fields}`
}

export function ethnicitySurveyAddress({ id, email, firstName }: Respondent) {
  const form = orLocalPage(process.env.EXPO_PUBLIC_ETHNICITY_SURVEY_URL, 'form/ethnicity')
  return `${form}#${hiddenFields({ userid: id, emailaddress: email, firstname: firstName, 'typeform-welcome': 0 })}`
}

export function bitlabsWallAddress(uid: string, mode: string) {
  const host = orLocalPage(process.env.EXPO_PUBLIC_BITLABS_WALL_HOST, 'bitlabs')
  // The wall is told "ios" on both systems.
  return withQuery(`${host}/`, { uid, token: config.BITLABS_TOKEN, display_mode: mode, os: 'ios' })
}

export const findIntroSurvey = (tasks: TaskRecord[]) =>
  tasks.find(
    ({ description, isCompleted }) => !isCompleted && ['Introduction Survey', 'Intro Survey'].includes(description),
  )

/** The best rated first; of equally rated ones, the shortest. */
export const bestSurveys = (surveys: BitLabsSurveyItem[], count: number) =>
  [...surveys].sort((a, b) => b.rating - a.rating || a.loi - b.loi).slice(0, count)
