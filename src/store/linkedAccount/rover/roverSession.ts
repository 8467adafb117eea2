import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import { RNConfig } from '../../../native/RNConfig'
import { Rover, ROVER_PRODUCTION, ROVER_STAGING } from '../../../native/Rover'
import { ROVER_TO_ZUVI_NAME } from '../../../utils/retailers/retailerIds'
import { sameUser, whenUserLeaves } from '../../../utils/sameUser'
import { MINUTE } from '../../../utils/time'
import { waitAtMost } from '../../../utils/timeouts'
import type { AppThunk } from '../../createAppAsyncThunk'
import { addViableRetailers } from '../linkedAccountSection'
import type { LinkedRetailer } from '../linkedRetailer'
import { meantForRover, roverMerchantOf } from '../servingPartner'
import { configurationFor } from './roverRules'

const configureForBuild = () =>
  Rover.configure(configurationFor(RNConfig.env === 'prod' ? ROVER_PRODUCTION : ROVER_STAGING))

const CONFIGURE_TIMEOUT = MINUTE

export const NOT_CONFIGURED = { message: 'Rover is not configured' }

/** The present user's configuration, while it is running or after it has succeeded. */
let configuration: Promise<boolean> | undefined

/**
 * Configures Rover for the signed-in user, once, and tells whether it is ready. Every operation waits for this first;
 * after a failure the next call tries again.
 */
export const configureRover = (): AppThunk<Promise<boolean>> => (dispatch) => {
  if (configuration) return configuration
  const same = sameUser()
  whenUserLeaves(() => (configuration = undefined))
  configuration = waitAtMost(CONFIGURE_TIMEOUT, dispatch(loadMerchants())).then((isReady = false) => {
    if (!isReady && same()) configuration = undefined
    return isReady
  })
  return configuration
}

/**
 * Rover's record of a retailer that it serves; without one, Microblink links it. Waits until Rover has listed its
 * merchants, and rejects when it does not.
 */
export const findRoverMerchant =
  (retailer: string): AppThunk<Promise<LinkedRetailer | undefined>> =>
  async (dispatch, getState) => {
    const isUndecided = meantForRover(getState()).includes(retailer) && !roverMerchantOf(getState(), retailer)
    if (isUndecided && !(await dispatch(configureRover()))) throw new Error(NOT_CONFIGURED.message)
    return roverMerchantOf(getState(), retailer)
  }

const loadMerchants = (): AppThunk<Promise<boolean>> => async (dispatch) => {
  const same = sameUser()
  try {
    const merchants = await configureForBuild()
    // The logos would bloat the persisted state.
    const viableMerchants = merchants.map(({ logoDark: _dark, logoLight: _light, ...merchant }) => ({
      ...merchant,
      zuviName: ROVER_TO_ZUVI_NAME(merchant.name.toLowerCase()),
    }))
    if (same()) dispatch(addViableRetailers({ viableMerchants }))
    return true
  } catch (failure) {
    if (same()) analytics.trackWithProperties('Rover Configuration Error', { error: describeFailure(failure) })
    return false
  }
}

/** Unlinks every Rover account on this phone. Never fails. */
export const logoutAll = (): AppThunk<Promise<void>> => async (dispatch) => {
  const same = sameUser()
  // The removals continue after the log-out stops waiting, but must not be tracked as the next user's events.
  const track = (event: string, properties: Record<string, unknown>) =>
    same() && analytics.trackWithProperties(event, properties)

  analytics.track('Rover Logout All Start')
  try {
    await dispatch(configureRover())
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
