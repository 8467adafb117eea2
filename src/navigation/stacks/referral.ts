import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type ReferralsTab = {
  Referrals: undefined
}

export const referralsTab: RouteTable<ReferralsTab> = {
  Referrals: { screen: placeholder },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends ReferralsTab {}
  }
}
