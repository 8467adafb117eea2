import * as v from 'valibot'
import { maybe, record, required, type Infer } from '../fields'

/** What the app still has to tell the server for somebody: it pays, counts, or ends the sharing of data. */
export const Owed = record({
  userId: required.number,
  report: v.picklist([
    'roverLink',
    'invitation',
    'invitationCode',
    'repair',
    'amazonLink',
    'walmartLink',
    'cardBonus',
    'dataReward',
    'healthUnlink',
  ]),
  /** A shop's key, the type of a health source, the id of who sent the invitation, or its code. */
  about: maybe(required.id),
  /** A Monday as "YYYY-MM-DD": the report counts in that week only. */
  week: maybe(required.text),
  /** A bonus for a card can be claimed once there is a card besides these. */
  cardsBefore: maybe(v.array(required.id)),
})
export type Owed = Infer<typeof Owed>

/** A survey whose task has not been paid yet. */
export const AnsweredSurvey = record({
  userId: required.number,
  taskId: required.number,
  ending: v.picklist(['submitted', 'screenedOut']),
})
export type AnsweredSurvey = Infer<typeof AnsweredSurvey>
export type SurveyEnding = AnsweredSurvey['ending']
