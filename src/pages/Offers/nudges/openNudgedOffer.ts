import type { Routes } from '../../../hooks/navigation'
import { openLinkInDeviceBrowser, startProperties } from '../shared/openLinkInDeviceBrowser'

/** Opens the game's link as its details page would. Resolves to whether it opened. */
export const openNudgedOffer = (
  { offer, offerPosition, source }: Routes['AttNudgeGame'],
  screen: 'att_nudge_zuvi' | 'att_nudge_game',
) => openLinkInDeviceBrowser(offer, source, { ...startProperties(offer), offerPosition, flow: 'att_nudge', screen })
