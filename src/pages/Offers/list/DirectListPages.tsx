import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { LoadView } from '../../../components/feedback/LoadView'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { CustomText } from '../../../components/text/CustomText'
import { useCohortsLoad } from '../../../hooks/experiments/useCohortsLoad'
import { useLoad } from '../../../hooks/useLoad'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { useAppSelector } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { NativeOffersTaskItem } from '../shared/NativeOffersTaskItem'
import { NoneOnOffer } from '../shared/NoneOnOffer'
import { useNativeOffersOnOpen } from '../shared/useOffersOnOpen'

const LISTS = {
  games: { title: 'Rewarded Games', none: 'No Games Right Now', eventName: 'Native Offers Games List Direct page' },
  actions: {
    title: 'Rewarded Offers',
    none: 'No Offers Right Now',
    eventName: 'Native Offers Actions List Direct page',
  },
}

/** The plain list that a deep link opens. */
function DirectList({ type }: { type: keyof typeof LISTS }) {
  const { title, none, eventName } = LISTS[type]
  const navigation = useNavigation()
  const press = useTrackedPress()
  const cohortsLoad = useCohortsLoad()
  const enabled = useNativeOffersOnOpen(`[NativeOffers] Offers Loaded in ${eventName}`)
  // Shares the request above, which must start first: only the caller that starts it tracks its event.
  const offersLoad = useLoad(getOffers, { refetch: 'never', enabled })
  // Nobody has asked for the offers before the cohorts are known.
  const load = cohortsLoad ?? (enabled && offersLoad)
  const isEmpty = useAppSelector((state) => state.offers[type].length === 0)
  const toHome = () => navigation.navigate('Home')
  const list = <NativeOffersTaskItem type={type} showAll whenEmpty={<NoneOnOffer title={none} onLeave={toHome} />} />

  const name = (
    <CustomText role="heading" style={styles.title}>
      {title}
    </CustomText>
  )
  const header = (
    <>
      <TitleBar title={name} onClose={press(`[NativeOffers] Close ${eventName}`, () => navigation.goBack())} />
      <View style={[sharedStyles.sectionDivider, styles.divider]} />
    </>
  )
  return (
    <Page header={header} contentStyle={styles.content}>
      {load && isEmpty ? (
        <LoadView load={load} what={type === 'games' ? 'the games' : 'the offers'}>
          {list}
        </LoadView>
      ) : (
        list
      )}
    </Page>
  )
}

export const NativeOffersGamesListPageDirect = () => <DirectList type="games" />

export const NativeOffersActionsListPageDirect = () => <DirectList type="actions" />

const styles = StyleSheet.create({
  title: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_BLACK },
  // The title bar keeps 13 points free below its cross.
  divider: { marginTop: 11 },
  content: { paddingTop: 24 },
})
