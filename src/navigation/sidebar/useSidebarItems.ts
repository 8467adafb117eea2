import type { DrawerContentComponentProps } from '@react-navigation/drawer'
import { CommonActions } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { settings } from '../../api/settings'
import { useExperiment } from '../../hooks/experiments/useExperiment'
import { useSupportRedirectV2Experiment } from '../../hooks/experiments/useSupportRedirectV2Experiment'
import type { RouteName } from '../../hooks/navigation'
import { useAppStateAwareFocusEffect } from '../../hooks/useAppStateAwareFocusEffect'
import { INDIGO_BAR_TINT, openInApp } from '../../native/openInApp'
import { hasActivatedLocationRewards } from '../../store/location/locationActivation'
import { showFlash } from '../../utils/flash'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import type { NavItemProps } from './NavItem'

/** The rows of the sidebar, in their order. Those for testers show only under their experiments. */
export function useSidebarItems(drawer: DrawerContentComponentProps['navigation']): NavItemProps[] {
  const hasLocationRewards = useLocationRewardsEnabled()
  const { isSupportRedirectV2ExperimentEnabled, cohortName, links } = useSupportRedirectV2Experiment()
  const hasEditor = useExperiment('EXPERIMENTS_EDITOR').isExperimentEnabled
  const hasGhostMode = useExperiment('GHOST_MODE').isExperimentEnabled
  const hasNetworkLog = useExperiment('NETWORK_INTERCEPTOR').isExperimentEnabled

  const open = (route: RouteName, screen?: RouteName) => () =>
    drawer.dispatch(CommonActions.navigate(route, screen && { screen }))

  const tracked = (place: string, openPlace: () => void) => () => {
    analytics.track(`Open ${place} from Sidebar`)
    openPlace()
  }

  const forTesters = (isShown: boolean, text: string, IconName: NavItemProps['IconName'], route: RouteName) =>
    isShown ? [{ text, IconName, onPress: tracked(text, open(route)) }] : []

  const openSupport =
    cohortName === 'v2'
      ? open('SupportNavigator', 'SupportOptions')
      : () => openZendesk(isSupportRedirectV2ExperimentEnabled ? links.all : undefined)

  return [
    { text: 'Home', IconName: 'home', onPress: open('Main', 'Home') },
    { text: 'Profile & My Information', IconName: 'person-circle', onPress: open('EditProfile') },
    { text: 'Linked Accounts', IconName: 'card', onPress: tracked('Linked Accounts', open('Main', 'Accounts')) },
    {
      text: 'Location Rewards',
      IconName: 'location',
      onPress: open(hasLocationRewards ? 'LocationRewardsStatus' : 'LocationRewards'),
    },
    {
      text: 'Data Dividends & Controls',
      IconName: 'logo-usd',
      onPress: tracked('Data Control Center', open('DataControl', 'DataControlCenter')),
    },
    {
      text: 'Refer a Friend',
      IconName: 'share-social-sharp',
      onPress: tracked('Refer a Friend', open('Main', 'Referrals')),
    },
    { text: 'Support & Help', IconName: 'help-circle', onPress: openSupport },
    ...forTesters(hasEditor, 'Experiments', 'toggle', 'Experiments'),
    ...forTesters(hasGhostMode, 'Ghost Mode', 'skull', 'GhostMode'),
    ...forTesters(hasNetworkLog, 'Network Interceptor', 'globe', 'NetworkInterceptor'),
    ...forTesters(hasEditor, 'Rewarded Video Admin', 'play-circle', 'RewardedVideoAdmin'),
    ...forTesters(hasEditor, 'Native Offer Demo', 'game-controller', 'NativeOfferDemo'),
  ]
}

async function openZendesk(link: string | undefined) {
  analytics.track('Open Support')
  const address = link || settings.helpCenterUrl
  const opening = openInApp(address, { dismissButtonStyle: 'cancel', barTintColor: INDIGO_BAR_TINT })
  // Long enough to absorb a double tap. A browser that never reports closing must not block further presses.
  const hasOpened = await waitAtMost(SECOND, opening)
  if (hasOpened === false) showFlash({ message: "The support page couldn't be opened.", type: 'danger' })
}

/** A failed read leaves it as it was. */
function useLocationRewardsEnabled() {
  const [isEnabled, setEnabled] = useState(false)
  useAppStateAwareFocusEffect(useCallback(() => hasActivatedLocationRewards().then(setEnabled, () => {}), []))
  return isEnabled
}
