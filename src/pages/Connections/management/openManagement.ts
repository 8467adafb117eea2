import type { PlaidLink } from '../../../api/records/links'
import { RETAILER_LOGOS } from '../../../components/pictures/retailerLogos'
import { goTo, nav, type Routes } from '../../../hooks/navigation'
import { wasSkipped, type AppThunk } from '../../../store/createAppAsyncThunk'
import { healthPlatform, healthWeeklyPointsOf } from '../../../store/health/healthPlatforms'
import { isLinkedOnServer } from '../../../store/health/healthRules'
import { deletePlaidLink } from '../../../store/linkedAccount/cards/cardOperations'
import { roverRetailersOf } from '../../../store/linkedAccount/servingPartner'
import { deleteRetailer } from '../../../store/linkedAccount/unlinkOperations'
import { amountOf } from '../../../store/pointsSystem/pointsSystemRules'
import { isOutcomeOpen } from '../../../store/sendOnce'
import { registerCallback } from '../../../utils/callbackRegistry'
import { flashFailure } from '../../../utils/flash'
import { weeklyText } from '../../../utils/points'
import { RETAILER_NAME } from '../../../utils/retailers/retailers'
import { sameUser } from '../../../utils/sameUser'
import { institutionLogoOf } from '../shared/connectionErrors'
import type { LinkImage } from '../shared/imageScales'

type ManagedLink = Omit<
  Routes['DataLinkManagement'],
  'subtitle' | 'imageBackground' | 'unlinkCallback' | 'relinkCallback'
> & {
  /** Ends the sentence under the title. */
  earns: string
  unlink: () => void
  relink: () => void
}

function openManagement({ earns, unlink, relink, ...link }: ManagedLink) {
  nav.navigate('DataLinkManagement', {
    ...link,
    subtitle: `Open the Zuvi app weekly to automatically earn ${earns}`,
    imageBackground: link.accountType === 'retailer',
    unlinkCallback: registerCallback(unlink),
    // The page stays under the re-link, so the user can come back to it and try again.
    relinkCallback: registerCallback(relink, { repeats: true }),
  })
}

export const manageCard =
  (item: PlaidLink, analyticsSource: string): AppThunk =>
  (dispatch, getState) =>
    openManagement({
      accountType: 'plaid',
      plaidLinkId: item.id,
      title: item.institutionName,
      image: institutionLogoOf(item),
      earns: `rewards on your ${item.institutionName} purchases`,
      analyticsSource,
      showRelinkButton: item.isExpired,
      unlink() {
        // The card may have been repaired since the page opened, and only an expired one goes without a question.
        const card = getState().linkedAccount.plaidLinks.find(({ id }) => id === item.id) ?? item
        if (card.isExpired) void dispatch(deletePlaidLink(card.id))
        else nav.navigate('UnlinkAccount', { type: 'PLAID_ACCOUNT', item: card })
      },
      relink: () => nav.navigate('LinkBank', { isRelink: true, item }),
    })

export const manageRetailer =
  (retailer: string, analyticsSource: string, relink: () => void): AppThunk =>
  (dispatch, getState) =>
    openManagement({
      accountType: 'retailer',
      retailer,
      title: RETAILER_NAME[retailer] ?? '',
      image: RETAILER_LOGOS[retailer],
      earns: weeklyText(amountOf(getState(), 'retailer_weekly')),
      analyticsSource,
      unlink() {
        const state = getState()
        const userId = state.auth.currentUser.id
        if (roverRetailersOf(state).includes(retailer)) {
          const merchant = state.linkedAccount.roverLinkedRetailers[retailer]
          if (merchant) nav.navigate('RoverUnlinkConfirm', { merchant })
        } else if (userId !== null) {
          void dispatch(deleteRetailer({ retailer, userId }))
          // That operation only tracks the request. This page asks for confirmation and unlinks.
          nav.navigate('UnlinkRetailer', { retailer, userId })
        }
      },
      relink,
    })

export const manageHealth =
  (image: LinkImage, analyticsSource: string): AppThunk =>
  (dispatch, getState) => {
    const { accountType, name, disconnect, repairRoute } = healthPlatform()
    openManagement({
      accountType,
      title: name,
      image,
      earns: weeklyText(healthWeeklyPointsOf(getState())),
      analyticsSource,
      async unlink() {
        if (!isLinkedOnServer(getState().health.sources)) return
        const same = sameUser()
        const outcome = await dispatch(disconnect())
        if (!disconnect.rejected.match(outcome) || wasSkipped(outcome.error) || isOutcomeOpen(outcome.error)) return
        if (same()) flashFailure()
      },
      relink: () => goTo(nav, repairRoute),
    })
  }
