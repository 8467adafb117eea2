import { analytics } from '../../analytics/analytics'
import { describeFailure } from '../../api/ApiError'
import { RNConfig } from '../../native/RNConfig'
import { Rover, ROVER_PRODUCTION, ROVER_STAGING } from '../../native/Rover'
import { ROVER_TO_ZUVI_NAME } from '../../utils/retailers/retailerIds'
import { sameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { addViableRetailers } from './linkedAccountSection'
import { configurationFor } from './roverRules'

export const configureForBuild = () =>
  Rover.configure(configurationFor(RNConfig.env === 'prod' ? ROVER_PRODUCTION : ROVER_STAGING))

/** Configures Rover for the signed-in user and creates a record for each of its merchants. */
export const configureRover = (): AppThunk<Promise<void>> => async (dispatch) => {
  const same = sameUser()
  try {
    const merchants = await configureForBuild()
    // The logos would bloat the persisted state.
    const viableMerchants = merchants.map(({ logoDark: _dark, logoLight: _light, ...merchant }) => ({
      ...merchant,
      zuviName: ROVER_TO_ZUVI_NAME(merchant.name.toLowerCase()),
    }))
    if (same()) dispatch(addViableRetailers({ viableMerchants }))
  } catch (failure) {
    if (same()) analytics.trackWithProperties('Rover Configuration Error', { error: describeFailure(failure) })
  }
}

/** Unlinks every Rover account on this phone. Never fails. */
export async function logoutAll(): Promise<void> {
  const same = sameUser()
  // The removals continue after the log-out stops waiting, but must not be tracked as the next user's events.
  const track = (event: string, properties: Record<string, unknown>) =>
    same() && analytics.trackWithProperties(event, properties)

  analytics.track('Rover Logout All Start')
  try {
    const removals = (await Rover.connections()).map(async ({ account, merchantId }) => {
      track('Rover Logout All Individual Connection Attempt', { retailer: merchantId })
      await Rover.remove({ account, merchantId })
      track('Rover Logout All Success', { retailer: merchantId })
    })
    await Promise.all(removals)
  } catch (failure) {
    track('Rover Logout All Error', { error: describeFailure(failure) })
  }
}
