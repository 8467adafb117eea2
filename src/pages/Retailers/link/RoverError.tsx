import { useContext } from 'react'
import { nav, useParams, useStack } from '../../../hooks/navigation'
import { RoverContext } from '../../../hooks/retailers/RoverContext'
import { useAppSelector } from '../../../store/hooks'
import { CredentialsErrorPage } from './CredentialsErrorPage'

/** A link or a sync through Rover has failed. */
export function RetailerError() {
  const stack = useStack()
  const { retailer, reward } = useParams<'RoverError'>()
  const { login } = useContext(RoverContext)
  const merchant = useAppSelector((state) => state.linkedAccount.roverLinkedRetailers[retailer])

  function retry() {
    stack.goBack()
    if (merchant) login(merchant)
    else nav.navigate('Accounts')
  }

  return <CredentialsErrorPage reward={reward} onRetry={retry} onClose={() => stack.navigate('Home')} />
}
