import { useNavigation } from '@react-navigation/native'
import { View } from 'react-native'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { sharedStyles } from '../../../theme/sharedStyles'
import { NativeOffersTaskItem } from '../shared/NativeOffersTaskItem'
import { useOffersOnOpen } from '../useOffersOnOpen'

const LISTS = {
  games: { title: 'Rewarded Games', eventName: 'Native Offers Games List Direct page' },
  actions: { title: 'Rewarded Offers', eventName: 'Native Offers Actions List Direct page' },
}

/** The plain list that a deep link opens. */
function DirectList({ type }: { type: keyof typeof LISTS }) {
  const { title, eventName } = LISTS[type]
  const navigation = useNavigation()
  const press = useTrackedPress()
  useOffersOnOpen(`[NativeOffers] Offers Loaded in ${eventName}`)

  const header = (
    <>
      <TitleBar title={title} onClose={press(`[NativeOffers] Close ${eventName}`, () => navigation.goBack())} />
      <View style={sharedStyles.sectionDivider} />
    </>
  )
  return (
    <Page header={header}>
      <NativeOffersTaskItem type={type} showAll />
    </Page>
  )
}

export const NativeOffersGamesListPageDirect = () => <DirectList type="games" />

export const NativeOffersActionsListPageDirect = () => <DirectList type="actions" />
