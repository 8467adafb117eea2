import { useEffect, useMemo, type PropsWithChildren } from 'react'
import { RoverContext, type RoverContextValue } from '../../../hooks/retailers/RoverContext'
import { openWaitingPage } from '../../../hooks/retailers/waitingRuns'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { roverLogin, roverLogout } from '../../../store/linkedAccount/rover/roverLogin'
import { configureRover, logoutAll } from '../../../store/linkedAccount/rover/roverSession'
import { roverManualSync, roverSync } from '../../../store/linkedAccount/rover/roverSync'
import type { ShowWaiting } from '../../../store/linkedAccount/runOutcome'
import { roverRetailersOf } from '../../../store/linkedAccount/servingPartner'
import { RetailerAction } from '../../../utils/retailers/retailerLinks'
import { RoverBackfillContainer } from '../components/RoverBackfillContainer'

const showWaiting =
  (action: RetailerAction): ShowWaiting =>
  (run, outcome) =>
    openWaitingPage('RoverLoading', { ...run, action }, outcome)

/** Configures Rover for the signed-in user and provides it to every page. */
export function RoverProvider({ children }: PropsWithChildren) {
  const dispatch = useAppDispatch()
  const userId = useAppSelector((state) => state.auth.currentUser.id)
  const roverRetailers = useAppSelector(roverRetailersOf)

  useEffect(() => {
    if (userId !== null) void dispatch(configureRover())
  }, [dispatch, userId])

  const value = useMemo(
    (): RoverContextValue => ({
      roverRetailers,
      login: (merchant, source) => void dispatch(roverLogin(merchant, source, showWaiting(RetailerAction.Link))),
      sync: (merchant, lookback) => void dispatch(roverSync(merchant, lookback)),
      manualSync: (merchant, startDate) =>
        void dispatch(roverManualSync(merchant, startDate, showWaiting(RetailerAction.Sync))),
      logout: (merchant) => dispatch(roverLogout(merchant)),
      logoutAll: () => dispatch(logoutAll()),
    }),
    [dispatch, roverRetailers],
  )
  return (
    <RoverContext.Provider value={value}>
      <RoverBackfillContainer />
      {children}
    </RoverContext.Provider>
  )
}
