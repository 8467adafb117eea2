import { doorDashPointsOf } from '../../hooks/experiments/useDoordashLinkPointsExperiment'
import type { WeeklyErrorEarning } from '../../store/retailerErrorExperiment/retailerErrorExperimentSection'
import { os } from '../../utils/platform'
import { retailerNameOf } from '../../utils/retailers/retailers'
import type { ConnectionError, ConnectionErrorSummary } from '../Connections/shared/connectionErrors'
import type { StackedClaim } from './stackedClaim'

export type ErrorInputs = {
  connectionErrors: ConnectionError[]
  errorSummary: ConnectionErrorSummary
  brokenRetailerIds: readonly string[]

  experimentsLoaded: boolean
  isReVerify: boolean
  isConsolidated: boolean
  isClaimsNotErrors: boolean

  weeklyErrorEarnings: Partial<Record<string, Pick<WeeklyErrorEarning, 'hasEarnedThisWeek'>>>
  ineligibleRetailers: string[]
  retailerWeeklyBonus: number | undefined
  doordashExperiment: { cohort: string; pointValue: number }
}

const WARNING = '⚠️'

const relink = (title: string) => ({ title, description: 'Error, please re-link', points: 0, emoji: WARNING })

const retailerDescription = ({ isReVerify }: ErrorInputs) => (isReVerify ? 'Verify connection' : 'Error, please relink')

function locationClaim({ isReVerify }: ErrorInputs): StackedClaim {
  const description = `${isReVerify ? 'Verify connection' : 'Fix error'} to keep earning points`
  const displayData = { title: 'Location Rewards', description, points: 0, emoji: '📍' }
  return { id: 'location-error', type: 'LOCATION_ACTIVATION_ERROR', displayData }
}

/** The weekly bonus that a repair would still earn. */
function weeklyFixClaim(retailerId: string, inputs: ErrorInputs): StackedClaim | undefined {
  const { weeklyErrorEarnings, ineligibleRetailers, retailerWeeklyBonus, doordashExperiment } = inputs
  const hasEarned = weeklyErrorEarnings[retailerId]?.hasEarnedThisWeek || ineligibleRetailers.includes(retailerId)
  if (hasEarned || !retailerWeeklyBonus) return undefined

  const points = doorDashPointsOf(retailerId, doordashExperiment, { isRepair: true }) ?? retailerWeeklyBonus
  return {
    id: `retailer-weekly-error-fix-claim-${retailerId}`,
    type: 'RETAILER_WEEKLY_ERROR_FIX_CLAIM',
    retailerId,
    displayData: { title: `${retailerNameOf(retailerId)} Weekly`, description: 'Today', points, emoji: '🏪' },
  }
}

function retailerClaim(retailerId: string, inputs: ErrorInputs): StackedClaim | undefined {
  if (!inputs.brokenRetailerIds.includes(retailerId)) return undefined
  if (inputs.isClaimsNotErrors) return weeklyFixClaim(retailerId, inputs)
  // Until the cohort is known, the card might be the wrong one.
  if (!inputs.experimentsLoaded) return undefined
  return {
    id: `retailer-error-${retailerId}`,
    type: 'RETAILER_ERROR',
    retailerId,
    displayData: {
      title: retailerNameOf(retailerId),
      description: retailerDescription(inputs),
      points: 0,
      emoji: '🏪',
    },
  }
}

function groupedRetailerClaim(inputs: ErrorInputs): StackedClaim | undefined {
  const { brokenRetailerIds: retailerIds, experimentsLoaded } = inputs
  if (retailerIds.length === 0 || !experimentsLoaded) return undefined
  const [retailerId] = retailerIds
  const displayData =
    retailerIds.length > 1
      ? { title: 'Connections', description: 'Verify connection' }
      : { title: retailerNameOf(retailerId), description: retailerDescription(inputs) }
  return { id: `retailer-error-${retailerIds.join('-')}`, type: 'RETAILER_ERROR', retailerId, retailerIds, displayData }
}

/** A fallback for broken retailers that the error summary lacks. While both read the same links, there are none. */
function unreportedClaims(inputs: ErrorInputs): (StackedClaim | undefined)[] {
  if (!inputs.isClaimsNotErrors) return [groupedRetailerClaim(inputs)]
  return inputs.brokenRetailerIds.map((retailerId) => weeklyFixClaim(retailerId, inputs))
}

function consolidatedClaim({ connectionErrors, errorSummary }: ErrorInputs): StackedClaim {
  const description = `${errorSummary.totalErrorCount} connection issues`
  return {
    id: 'consolidated-connection-errors',
    type: 'CONSOLIDATED_CONNECTION_ERROR',
    connectionErrors,
    errorSummary,
    displayData: { title: 'Connections', description, points: 0, emoji: WARNING },
  }
}

function claimOfError(error: ConnectionError, inputs: ErrorInputs): StackedClaim | undefined {
  switch (error.type) {
    case 'retailer':
      return retailerClaim(error.retailerId, inputs)
    case 'location':
      return locationClaim(inputs)
    case 'plaid':
      return {
        id: `plaid-error-${error.plaidLink.id}`,
        type: 'PLAID_ERROR',
        plaidLink: error.plaidLink,
        displayData: { title: 'Card Connection', description: 'Reconnect expired card', points: 0, emoji: '💳' },
      }
    case 'health':
      return os === 'ios'
        ? { id: 'health-error', type: 'HEALTH_ERROR', displayData: relink('Apple Health') }
        : { id: 'google-fit-error', type: 'GOOGLE_FIT_ERROR', displayData: relink('Google Fit') }
    case 'gmail':
      return { id: `gmail-error-${error.email}`, type: 'GMAIL_ERROR', displayData: relink('Gmail') }
    case 'chatgpt':
      return { id: 'chatgpt-error', type: 'CHATGPT_ERROR', displayData: relink('ChatGPT') }
  }
}

/** The cards that ask for a repair. */
export function errorClaims(inputs: ErrorInputs): StackedClaim[] {
  const { connectionErrors, errorSummary, isConsolidated } = inputs
  if (errorSummary.shouldShowConsolidated && isConsolidated) return [consolidatedClaim(inputs)]
  const claims = errorSummary.hasErrors
    ? connectionErrors.map((error) => claimOfError(error, inputs))
    : unreportedClaims(inputs)
  return claims.filter((claim) => claim !== undefined)
}
