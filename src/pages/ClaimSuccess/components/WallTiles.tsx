import { useNavigation } from '@react-navigation/native'
import { Image, StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import { PICTURES } from '../../../components/pictures'
import { Touchable } from '../../../components/Touchable'
import { useAndroidDataUsageAccessExperiment } from '../../../hooks/experiments/useAndroidDataUsageAccessExperiment'
import { useShowOfferWallsExperiment } from '../../../hooks/experiments/useShowOfferWallsExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import { PackageStats } from '../../../native/PackageStats'
import { useAppSelector, useAppStore } from '../../../store/hooks'
import type { RootState } from '../../../store/rootReducer'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { atMost, SECOND } from '../../../utils/time'
import { openAdjoeWall, openBesitosWall } from '../../Offers/shared/openOfferWall'

async function openAdjoeOfferWall({ auth, policyAuthorization }: RootState) {
  analytics.track('[Offerwall] AdJoe Clicked')
  try {
    await openAdjoeWall(auth.currentUser, policyAuthorization)
    if (os === 'android') analytics.track('[Offerwall] AdJoe Shown')
  } catch (failure) {
    analytics.trackWithProperties('[Offerwall] AdJoe Error', { err: describeFailure(failure) })
  }
}

function openBesitosOfferWall({ auth }: RootState) {
  analytics.track('[Offerwall] Besitos Clicked')
  openBesitosWall(auth.currentUser.id)
}

const WALLS = [
  { type: 'adjoe', name: 'Dedud Ired', art: PICTURES.ZuviDedudIred, open: openAdjoeOfferWall },
  { type: 'besitos', name: 'Raroz Urud', art: PICTURES.ZuviRarozUrud, open: openBesitosOfferWall },
] as const

/** A question that fails or is never answered counts as "no". */
async function mayCountPlaytime({ policyAuthorization }: RootState) {
  const hasAccess = await atMost(3 * SECOND, PackageStats.checkUsageStatsPermission()).catch(() => false)
  return hasAccess === true && policyAuthorization.app_usage_data_playtime_rewards === true
}

/** The two partner walls, for a user to whom we have no games of our own to offer. */
export function WallTiles({ size = 'small' }: { size?: 'small' | 'half' }) {
  const navigation = useNavigation()
  const store = useAppStore()
  const press = useOnePress()
  const hasGames = useAppSelector((state) => state.offers.games.length > 0)
  const { isOfferWallsRemovalExperimentEnabled } = useShowOfferWallsExperiment()
  const { isAndroidDataUsageAccessExperimentEnabled: needsUsageAccess } = useAndroidDataUsageAccessExperiment()
  if (hasGames || isOfferWallsRemovalExperimentEnabled) return null

  async function enter({ type, open }: (typeof WALLS)[number]) {
    const mayEnter = !needsUsageAccess || (await mayCountPlaytime(store.getState()))
    if (!navigation.isFocused()) return
    if (mayEnter) await open(store.getState())
    else navigation.navigate('OfferWallAndroidPlaytimeAccess', { type })
  }

  return (
    <View style={styles.row}>
      {WALLS.map((wall) => (
        <Touchable
          key={wall.type}
          aria-label={wall.name}
          onPress={press(() => enter(wall))}
          style={[styles.tile, size === 'small' && styles.small]}
        >
          <Image source={wall.art} style={styles.art} />
        </Touchable>
      ))}
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'space-around', gap: 5 },
  tile: { flex: 1, aspectRatio: 145 / 135 },
  small: { maxWidth: 145 },
  art: { width: '100%', height: '100%', borderRadius: theme.BUTTON_BORDER_RADIUS },
})
