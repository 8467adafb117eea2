import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { ANIMATION_ON_IOS_ONLY } from '../transitions'
import { gateRoutes, type GateRoutes } from './dataDividends'
import { receiptDealRoutes, type ReceiptDealRoutes } from './deals'

type ScanRoutes = {
  ReceiptScanner: { source?: string } | undefined
  ReceiptScanSuccess: { source: string }
  ReceiptScanError: { title?: string; message?: string; code?: string; retryType?: string; source: string }
}

export const receiptScanRoutes: RouteTable<ScanRoutes> = {
  ReceiptScanner: {
    screen: page(() => import('../../pages/Receipts/ReceiptScanner'), 'ReceiptScanner'),
    options: ANIMATION_ON_IOS_ONLY,
  },
  ReceiptScanSuccess: {
    screen: page(() => import('../../pages/Receipts/ReceiptScanSuccess'), 'ReceiptScanSuccess'),
    needsParams: true,
    holdsLinks: 'result',
    options: ANIMATION_ON_IOS_ONLY,
  },
  ReceiptScanError: {
    screen: page(() => import('../../pages/Receipts/ReceiptScanError'), 'ReceiptScanError'),
    needsParams: true,
    holdsLinks: 'result',
    options: ANIMATION_ON_IOS_ONLY,
  },
}

const ReceiptScanNavigator = makeStack({
  ...gateRoutes,
  ...receiptScanRoutes,
  ...receiptDealRoutes,
})

type ReceiptScanMain = {
  ReceiptScan: NavigatorScreenParams<GateRoutes & ScanRoutes & ReceiptDealRoutes> | undefined
  MagicReceiptsStart: undefined
}

export const receiptScanMain: RouteTable<ReceiptScanMain> = {
  ReceiptScan: { screen: ReceiptScanNavigator },
  MagicReceiptsStart: { screen: page(() => import('../../pages/Receipts/MagicReceiptsStart'), 'MagicReceiptsStart') },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends ScanRoutes, ReceiptScanMain {}
  }
}
