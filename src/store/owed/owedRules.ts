import type { Owed } from '../../api/records/owed'
import { thisMonday } from '../../utils/dates'
import type { RootState } from '../rootReducer'

export type Report = Omit<Owed, 'userId'>

export const isSame = (one: Report, other: Report) => one.report === other.report && one.about === other.about

const isInvitation = ({ report }: Report) => report === 'invitation' || report === 'invitationCode'

/** The same report from an earlier week gives way, and so does every other invitation: only the last friend counts. */
export const takesPlaceOf = (newer: Report, older: Report) =>
  isSame(newer, older) || (isInvitation(newer) && isInvitation(older))

/** What is owed for the person who is signed in, and still makes sense. */
export const ownReports = ({ auth, owed }: RootState) =>
  owed.list.filter(({ userId, week }) => userId === auth.currentUser.id && (!week || week === thisMonday()))

export const findOwed = (state: RootState, report: Report) => ownReports(state).find((entry) => isSame(entry, report))

export const hasHadDataReward = ({ auth, owed }: RootState) =>
  auth.currentUser.id !== null && owed.dataRewards.includes(auth.currentUser.id)

/** How this person has ended a survey that has not been paid yet. */
export const endingOf = ({ auth, owed }: RootState, task: number) =>
  owed.surveys.find(({ userId, taskId }) => userId === auth.currentUser.id && taskId === task)?.ending
