import type { NavigatorScreenParams } from '@react-navigation/native'
import type { Routes } from '../../hooks/navigation'
import { DrawerNavigator } from '../DrawerNavigator'
import { makeStack } from '../makeStack'
import { SLIDE_FROM_RIGHT } from '../transitions'
import { appUsageMain } from './appUsage'
import { bankFeesMain } from './bankFees'
import { browserExtensionMain } from './browserExtension'
import { cardsMain } from './cards'
import { cashoutMain } from './cashout'
import { chatGPTMain } from './chatGPT'
import { checklistMain } from './checklist'
import { claimsMain } from './claims'
import { connectionsMain } from './connections'
import { learnMoreRoutes } from './dataControl'
import { dataDividendsMain } from './dataDividends'
import { dealsMain } from './deals'
import { earningsMain } from './earnings'
import { emailMain } from './email'
import { gameMain } from './game'
import { gigworkMain } from './gigwork'
import { healthMain } from './health'
import { homeMain } from './home'
import { insuranceMain } from './insurance'
import { locationMain } from './location'
import { offersMain } from './offers'
import { premiumMain } from './premium'
import { receiptScanMain } from './receiptScan'
import { retailersMain } from './retailers'
import { savingsMain } from './savings'
import { supportMain } from './support'
import { surveysMain } from './surveys'
import { videosMain } from './videos'

declare global {
  namespace ReactNavigation {
    interface RootParamList {
      /** Inside the tabs this name selects the Home tab. From above them it returns to the tab last shown. */
      Home: NavigatorScreenParams<Pick<Routes, 'Main' | 'EditProfile' | 'DataControl'>> | undefined
    }
  }
}

export const AppStack = makeStack(
  {
    Home: { screen: DrawerNavigator },
    AppUsageDataLearnMore: learnMoreRoutes.AppUsageDataLearnMore,
    ...appUsageMain,
    ...bankFeesMain,
    ...browserExtensionMain,
    ...cardsMain,
    ...cashoutMain,
    ...chatGPTMain,
    ...checklistMain,
    ...claimsMain,
    ...connectionsMain,
    ...dataDividendsMain,
    ...dealsMain,
    ...earningsMain,
    ...emailMain,
    ...gameMain,
    ...gigworkMain,
    ...healthMain,
    ...homeMain,
    ...insuranceMain,
    ...locationMain,
    ...offersMain,
    ...premiumMain,
    ...receiptScanMain,
    ...retailersMain,
    ...savingsMain,
    ...supportMain,
    ...surveysMain,
    ...videosMain,
  },
  { cardOverlayEnabled: true, ...SLIDE_FROM_RIGHT },
)
