import type { LinkedRetailers } from '../../store/linkedAccount/linkedRetailer'
import { os } from '../../utils/platform'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'

const hasUnfinishedHistory = (retailers: LinkedRetailers) =>
  RETAILER_ORDER.some((key) => retailers[key]?.status === 'LINKED' && !retailers[key].finishedSmoothHistorical)

/** Microblink collects a history by itself only on iOS. */
export const isLoadingReceiptHistory = (links: Record<'linkedRetailers' | 'roverLinkedRetailers', LinkedRetailers>) =>
  hasUnfinishedHistory(links.roverLinkedRetailers) || (os === 'ios' && hasUnfinishedHistory(links.linkedRetailers))
