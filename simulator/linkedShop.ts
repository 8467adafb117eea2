import { linkAccount } from '../src/store/linkedAccount/microblink/loginOperations'

/** What a login through Microblink leaves in the store. For Rover's shops it is `roverLoginSuccess`. */
export const linkedShop = (retailer: string) => linkAccount.fulfilled({ retailer, reward: 0 }, 'login', {} as never)
