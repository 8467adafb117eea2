import { localDay, startOfIsoWeek, thisMonday } from '../../src/utils/dates'

/** Weeks begin on Monday. */
export const isBeforeThisWeek = (time: string) => localDay(startOfIsoWeek(time)) < thisMonday()
