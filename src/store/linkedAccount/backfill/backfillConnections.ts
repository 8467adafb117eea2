import { messageOf } from '../../../api/ApiError'
import { Rover, type RoverConnection } from '../../../native/Rover'
import { pause, SECOND } from '../../../utils/time'
import type { LinkedRetailer } from '../linkedRetailer'
import { backfillTracker } from './backfillEvents'
import { isMerchantOf } from './backfillRules'

const MAX_RETRIES = 3

async function listConnections(): Promise<RoverConnection[]> {
  const connections = await Rover.connections()
  return Array.isArray(connections) ? connections : []
}

/** The SDK counts as configured once it lists its connections. */
export async function checkRoverConfiguration(sessionId: string): Promise<boolean> {
  const track = backfillTracker({ sessionId })
  for (let attempt = 1; ; attempt++) {
    track('Checking Rover Configuration', { attempt, maxRetries: MAX_RETRIES })
    try {
      const connectionCount = (await listConnections()).length
      track('Rover Configuration Check Complete', { isConfigured: true, connectionCount, attempt })
      return true
    } catch (failure) {
      const isLastAttempt = attempt === MAX_RETRIES
      const error = messageOf(failure)
      track('Rover Configuration Check Failed', { error, attempt, maxRetries: MAX_RETRIES, isLastAttempt })
      if (isLastAttempt) return false
      await pause(SECOND * 2 ** (attempt - 1))
    }
  }
}

/** Empty after a failure. */
export async function fetchRoverConnections(sessionId: string): Promise<RoverConnection[]> {
  const track = backfillTracker({ sessionId })
  track('Fetching Rover Connections')
  try {
    const connections = await listConnections()
    const merchantIds = connections.map(({ merchantId }) => merchantId ?? 'Unknown')
    track('Rover Connections Fetched', { connectionCount: connections.length, merchantIds })
    return connections
  } catch (failure) {
    track('Failed to Fetch Rover Connections', { error: messageOf(failure) })
    return []
  }
}

/** Rover's merchant for a retailer key. */
export function getMerchantMapping(retailer: string, merchants: LinkedRetailer[], sessionId: string) {
  const track = backfillTracker({ retailer, sessionId })
  track('Getting Merchant Mapping from Viable Merchants', { merchantCount: merchants.length })
  if (merchants.length === 0) return void track('No Viable Merchants Available')
  try {
    const found = merchants.find((merchant) => isMerchantOf(retailer, merchant))
    if (found) {
      const { merchantId, name, zuviName } = found
      track('Merchant Mapping Success', { merchantId, merchantName: name, zuviName })
      return { merchantId, name }
    }
    const availableMerchants = merchants.map(({ name = 'Unknown', zuviName = 'Unknown', merchantId }) => ({
      name,
      zuviName,
      id: merchantId ?? 'Unknown',
    }))
    track('No Merchant Found', { availableMerchants })
  } catch (failure) {
    track('Merchant Mapping Failed', { error: messageOf(failure) })
  }
  return undefined
}
