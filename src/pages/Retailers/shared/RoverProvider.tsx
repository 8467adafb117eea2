import { useEffect, useMemo, type PropsWithChildren } from 'react'
import { nav } from '../../../hooks/navigation'
import { RoverContext, type RoverContextValue } from '../../../hooks/retailers/RoverContext'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { roverLogin, type LoginPages } from '../../../store/linkedAccount/roverLogin'
import { configureRover, logoutAll } from '../../../store/linkedAccount/roverSession'
import { roverRetailersOf } from '../../../store/linkedAccount/servingPartner'
import { RetailerAction } from '../../../utils/retailers/retailerLinks'

const pages: LoginPages = {
  showWaiting: (run) =>
    nav.navigate('NewLinkedMerchantAccount', {
      screen: 'RoverLoading',
      params: { ...run, action: RetailerAction.Link },
    }),
  leaveWaiting() {
    if (nav.getCurrentRoute()?.name === 'RoverLoading') nav.goBack()
  },
}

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
      login: (merchant, source) => void dispatch(roverLogin(merchant, source, pages)),
      logoutAll,
    }),
    [dispatch, roverRetailers],
  )
  return <RoverContext.Provider value={value}>{children}</RoverContext.Provider>
}
