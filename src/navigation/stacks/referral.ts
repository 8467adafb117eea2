import { page } from '../page'
import type { RouteTable } from '../routeTable'

type ReferralsTab = {
  Referrals: undefined
}

export const referralsTab: RouteTable<ReferralsTab> = {
  Referrals: { screen: page(() => import('../../pages/Referral/Referral'), 'Referral') },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends ReferralsTab {}
  }
}
