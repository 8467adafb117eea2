import { TaskItem } from '../../../components/cards/TaskItem'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { CustomText } from '../../../components/text/CustomText'
import { MarkedText } from '../../../components/text/MarkedText'
import { useDoorDashPoints } from '../../../hooks/experiments/useDoordashLinkPointsExperiment'
import { useCanDoChunk } from '../../../hooks/retailers/useCanDoChunk'
import { useOpenLinkStart } from '../../../hooks/retailers/useOpenLinkStart'
import { useWeeklySync } from '../../../hooks/retailers/useWeeklySync'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { CHUNK_SYNC_REWARD } from '../../../store/linkedAccount/chunkRules'
import { linkBonusOf } from '../../../store/linkedAccount/linkBonus'
import type { LinkedRetailer } from '../../../store/linkedAccount/linkedRetailer'
import { sharedStyles } from '../../../theme/sharedStyles'
import { weeklyText } from '../../../utils/points'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { bonusSyncsText, lastSyncText, lookbackOf } from './syncRowRules'

const LOGO_SIZE = 45

type Props = { retailerId: string; record: LinkedRetailer }

/** Offers the weekly sync of a retailer, or its link or repair. */
export function RetailerSyncItem({ retailerId: retailer, record }: Props) {
  const sync = useWeeklySync(retailer, () => lookbackOf(record))

  if (record.status === 'UNLINKED') return <RetailerSyncListPersonalizedUnlinkedItem retailerId={retailer} />
  if (record.status === 'ERROR') return <ErrorRow retailerId={retailer} />
  if (record.status !== 'LINKED') return null
  return (
    <Row
      retailerId={retailer}
      earnings={<RetailerLogo retailer={retailer} size={LOGO_SIZE} badge="check" />}
      details={lastSyncText(record)}
      buttonText="Sync"
      onPress={sync}
    />
  )
}

/** Offers the next bonus sync. Render it only for a retailer that has one left. */
export function ChunkSyncItem({ retailerId, record: { status } }: Props) {
  const [, startChunkSync, done, remaining] = useCanDoChunk(retailerId)

  if (status === 'UNLINKED') return <RetailerSyncListPersonalizedUnlinkedItem retailerId={retailerId} />
  if (status === 'ERROR' || status === 'LINKING') return <ErrorRow retailerId={retailerId} />
  if (status !== 'LINKED') return null
  const details =
    done > 0
      ? `${bonusSyncsText(remaining)} left, [${CHUNK_SYNC_REWARD}pts] each!`
      : `Bonus sync for [${CHUNK_SYNC_REWARD} pts]!`
  return (
    <Row
      retailerId={retailerId}
      earnings={CHUNK_SYNC_REWARD}
      earningsType="PTS"
      details={<MarkedText text={details} />}
      buttonText="Bonus Sync"
      onPress={startChunkSync}
    />
  )
}

function RetailerSyncListPersonalizedUnlinkedItem({ retailerId }: { retailerId: string }) {
  const weekly = useAmount('retailer_weekly')
  const bonus = useAppSelector((state) => linkBonusOf(state, retailerId))
  const special = useDoorDashPoints(retailerId)
  const usual = weekly === undefined ? `[${weeklyText(weekly)}]` : `[${weekly} pts] per week`
  const details = `Earn ${special === undefined ? usual : `[${special} pts]`}`
  return (
    <Row
      retailerId={retailerId}
      earnings={bonus || weekly}
      earningsType={bonus ? 'PTS' : 'PTS/WK'}
      details={<MarkedText text={details} />}
      buttonText="Link"
      onPress={useOpenLinkStart(retailerId)}
    />
  )
}

function ErrorRow({ retailerId }: { retailerId: string }) {
  return (
    <Row
      retailerId={retailerId}
      earnings={<RetailerLogo retailer={retailerId} size={LOGO_SIZE} badge="error" />}
      details={<CustomText style={sharedStyles.errorText}>Error, please fix</CustomText>}
      buttonText="Fix Error"
      onPress={useOpenLinkStart(retailerId)}
    />
  )
}

type RowProps = Parameters<typeof TaskItem>[0] & { retailerId: string; onPress: () => void }

function Row({ retailerId, onPress, ...card }: RowProps) {
  const press = useOnePress()
  return (
    <TaskItem
      themeType="Light"
      detailsLines={2}
      description={retailerNameOf(retailerId)}
      onPress={press(onPress)}
      {...card}
    />
  )
}
