import type { Consents } from '../../api/records/consents'
import type { BitlabsGameOffer, NativeOffer } from '../../api/records/offers'
import { isGranted } from '../../store/policyAuthorization/policyAuthorizationRules'
import type { Prose } from '../DataDividends/shared/prose'
import { RESEARCH, WEEKLY_POINTS } from './shared/appUsageConsents'

/** What opens once usage access is granted: a wall, or one offer. */
export type GateDestination = {
  type: 'adjoe' | 'besitos' | 'revu' | 'adgem' | 'bitlabs' | 'native'
  offer?: NativeOffer | BitlabsGameOffer
  offerPosition?: number
  source?: string
}

type PlaytimeDaily = { isPlaytimeDailyExperimentEnabled: boolean; gamesAndApps: boolean }

const WALL_NAMES: Partial<Record<GateDestination['type'], string>> = {
  adjoe: 'DedudIred',
  besitos: 'RarozUrud',
  revu: 'RevU',
  adgem: 'AdGem',
}

export const EARNINGS_SENTENCE = ["You'll earn ", WEEKLY_POINTS, ' and can earn rewards for play time in games.']

/** The weekly points are offered only to somebody who takes part in Data Dividends, until they accept. */
export const isOfferedWeeklyPoints = (consents: Consents) =>
  (isGranted(consents, 'anonymous_research') || isGranted(consents, 'personalized_ads')) &&
  !isGranted(consents, RESEARCH)

const nameOf = ({ type, offer }: GateDestination) =>
  WALL_NAMES[type] ?? (offer && ('anchor' in offer ? offer.anchor : offer.name))

export function continueLabel(destination: GateDestination, { isPlaytimeDailyExperimentEnabled }: PlaytimeDaily) {
  const name = nameOf(destination)
  const isNamedInDescription = destination.type === 'native' && isPlaytimeDailyExperimentEnabled
  return name && !isNamedInDescription ? `Continue to ${name}` : 'Continue'
}

export function successDescription(
  destination: GateDestination,
  hasWeeklyPoints: boolean,
  { isPlaytimeDailyExperimentEnabled, gamesAndApps }: PlaytimeDaily,
): Prose {
  if (!isPlaytimeDailyExperimentEnabled) {
    return hasWeeklyPoints ? EARNINGS_SENTENCE : 'You can now earn playtime rewards when you play games.'
  }
  if (hasWeeklyPoints) {
    const rewarded = gamesAndApps ? 'games and apps you use' : 'games you play'
    return [`Check your claim feed daily for your Playtime rewards on all ${rewarded}. `, ...EARNINGS_SENTENCE]
  }
  const game = destination.type === 'native' && nameOf(destination)
  return `Check your claim feed daily for your app rewards on ${game ? `${game} + ` : ''}all the apps you use!`
}
