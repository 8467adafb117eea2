import { useContext } from 'react'
import { StyleSheet, View } from 'react-native'
import { IconButton } from '../../../components/buttons/IconButton'
import { AmountsView } from '../../../components/feedback/AmountsView'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { Disc } from '../../../components/pictures/Disc'
import { Picture } from '../../../components/pictures/Picture'
import { PageIntro } from '../../../components/text/PageIntro'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { nav } from '../../../hooks/navigation'
import { RoverContext } from '../../../hooks/retailers/RoverContext'
import { useRetailersCanDoChunk } from '../../../hooks/retailers/useRetailersCanDoChunk'
import { useLoad } from '../../../hooks/useLoad'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import {
  getLongSyncHistory,
  getRetailerChunkSizes,
  hasEarnedWeeklyBonuses,
} from '../../../store/linkedAccount/linkedAccountOperations'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { listingOrder } from '../../../utils/retailers/listingOrder'
import { syncRows } from './syncRowRules'
import { ChunkSyncItem, RetailerSyncItem } from './SyncRows'

/** Every retailer with its next step: a bonus sync, the weekly sync, a link or a repair. */
export function RetailerSectionFullPage() {
  const press = useOnePress()
  const { roverRetailers } = useContext(RoverContext)
  const linkedRetailers = useAppSelector((state) => state.linkedAccount.linkedRetailers)
  const roverLinkedRetailers = useAppSelector((state) => state.linkedAccount.roverLinkedRetailers)
  const hasChunkSizes = useAppSelector((state) => Object.keys(state.linkedAccount.chunkSizes).length > 0)
  const [, chunkRetailers] = useRetailersCanDoChunk()
  const listed = listingOrder(useExperiment('ACTIVE_LINK_RETAILERS').value)
  const rows = syncRows({ listed, chunkRetailers, linkedRetailers, roverLinkedRetailers, roverRetailers })

  // A link can open this page before Home has fetched what the rows promise.
  useLoad(hasEarnedWeeklyBonuses)
  useLoad(getLongSyncHistory)
  useLoad(getRetailerChunkSizes, { enabled: !hasChunkSizes })

  const close = (
    <IconButton
      name="close"
      size={30}
      label="Close retailer section"
      accessibilityHint="Returns to home screen"
      onPress={press(() => nav.navigate('Home'))}
    />
  )
  const picture = (
    <Disc>
      <Picture name="receipt" size={62} />
    </Disc>
  )

  const header = (
    <>
      <TitleBar right={close} />
      <View style={styles.top}>
        <PageIntro picture={picture} title="Sync accounts to earn points" />
      </View>
    </>
  )

  return (
    <Page header={header} contentStyle={styles.rows}>
      <AmountsView>
        {rows.map(({ retailer, isBonus, record }) => {
          const Row = isBonus ? ChunkSyncItem : RetailerSyncItem
          return <Row key={retailer} retailerId={retailer} record={record} />
        })}
      </AmountsView>
    </Page>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  top: { paddingHorizontal: SPACER_4 },
  rows: { gap: SPACER_3, padding: SPACER_4, paddingTop: 0 },
})
