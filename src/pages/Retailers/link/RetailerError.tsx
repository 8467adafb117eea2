import { nav, useParams, useStack } from '../../../hooks/navigation'
import { RetailerLinkSource } from '../../../utils/retailers/retailerLinks'
import { CredentialsErrorPage } from './CredentialsErrorPage'
import { RetailerPageButton } from './RetailerPageButton'
import { RETAILER_PASSWORD_PAGES } from './retailerSites'
import { useSkipLink } from './useSkipLink'

/** A link or a sync through Microblink has failed. */
export function RetailerError() {
  const stack = useStack()
  const { retailer, reward, task } = useParams<'RetailerError'>()
  const skipLink = useSkipLink(retailer)

  function retry() {
    stack.goBack()
    nav.navigate('NewLinkedMerchantAccount', {
      screen: 'LinkAccountStartNew',
      params: { retailerId: retailer, source: RetailerLinkSource.RETAILER_ERROR_SCREEN },
    })
  }

  return (
    <CredentialsErrorPage
      reward={reward}
      onRetry={retry}
      onClose={() => (task ? skipLink(task) : stack.navigate('Home'))}
      secondButton={
        <RetailerPageButton
          title="Reset Password"
          event="Forgot Retailer Password"
          retailer={retailer}
          address={RETAILER_PASSWORD_PAGES[retailer]}
        />
      }
    />
  )
}
