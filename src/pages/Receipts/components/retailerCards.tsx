import { useContext, type ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { PointsFigure } from '../../../components/cards/PointsFigure'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { useDoorDashPoints } from '../../../hooks/experiments/useDoordashLinkPointsExperiment'
import { useErrorCardDesignExperiment } from '../../../hooks/experiments/useErrorCardDesignExperiment'
import { RoverContext } from '../../../hooks/retailers/RoverContext'
import { useCanDoChunk } from '../../../hooks/retailers/useCanDoChunk'
import { useOpenLinkStart } from '../../../hooks/retailers/useOpenLinkStart'
import { useWeeklySync } from '../../../hooks/retailers/useWeeklySync'
import { useDataDividendCallback } from '../../../hooks/useDataDividendCallback'
import { useNow } from '../../../hooks/useNow'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { linkBonusOf } from '../../../store/linkedAccount/linkBonus'
import type { LinkedRetailer } from '../../../store/linkedAccount/linkedRetailer'
import { theme } from '../../../theme/theme'
import { weeklyText } from '../../../utils/points'
import { RetailerLinkSource } from '../../../utils/retailers/retailerLinks'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { FixSource, trackFix } from '../../Connections/shared/repairs'
import { chunkText, getSyncText } from '../retailerCardRules'
import { Card, CardAction, CardDetail, CardHeading } from './cardParts'

const SYNC_DAYS = 7
const LOGO_SIZE = 40

type Props = { retailer: string; record: LinkedRetailer }

const needsRepair = ({ status }: LinkedRetailer) => status === 'ERROR' || status === 'LINKING'

/** A Microblink retailer to link, sync or repair. */
export function ReceiptSectionRetailerCard({ retailer, record }: Props) {
  const link = useOpenLinkStart(retailer)
  const sync = useWeeklySync(retailer, () => SYNC_DAYS)
  const syncText = useNow(() => getSyncText(record.lastRefreshDate))

  if (needsRepair(record)) return <RepairCard retailer={retailer} trackedAs={retailer} onLink={link} />
  if (record.status !== 'LINKED') return <LinkCard retailer={retailer} onLink={link} />
  return <ShopCard retailer={retailer} detail={syncText || 'Sync to earn!'} button="Sync" onPress={sync} />
}

/** A Rover merchant to link again or repair. */
export function ReceiptSectionRoverCard({ retailer, record }: Props) {
  const { login } = useContext(RoverContext)
  const link = useDataDividendCallback(() => login(record, RetailerLinkSource.RECEIPT_SCANNER_PAGE))

  if (needsRepair(record)) return <RepairCard retailer={retailer} trackedAs={record.name} onLink={link} />
  return <LinkCard retailer={retailer} isRover onLink={link} />
}

/** A linked Microblink retailer with bonus syncs left. */
export function ReceiptSectionChunkCard({ retailer }: Props) {
  const [, startChunkSync, , remaining] = useCanDoChunk(retailer)
  return <ShopCard retailer={retailer} detail={chunkText(remaining)} button="Bonus Sync" onPress={startChunkSync} />
}

type LinkProps = { retailer: string; isRover?: boolean; onLink: () => void }

function LinkCard({ retailer, isRover, onLink }: LinkProps) {
  const weekly = useAmount('retailer_weekly')
  const bonus = useAppSelector((state) => linkBonusOf(state, retailer, { evenIfLinkedBefore: isRover }))
  const special = useDoorDashPoints(retailer)
  const reward = isRover && special !== undefined ? `${special} pts` : weeklyText(weekly)
  const points = bonus || weekly
  return (
    <ShopCard
      retailer={retailer}
      figure={
        points !== undefined ? <PointsFigure points={points} /> : <RetailerLogo retailer={retailer} size={LOGO_SIZE} />
      }
      detail={bonus ? `${bonus} pts + ${reward}` : `Earn ${reward}`}
      button="Link"
      onPress={onLink}
    />
  )
}

function RepairCard({ retailer, trackedAs, onLink }: { retailer: string; trackedAs?: string; onLink: () => void }) {
  const { isBlackFixError } = useErrorCardDesignExperiment()

  function onLinkCallbackWithAnalytics() {
    trackFix(FixSource.RECEIPT_CARD, 'retailer', { retailer_id: trackedAs })
    onLink()
  }

  return (
    <ShopCard
      retailer={retailer}
      figure={<RetailerLogo retailer={retailer} size={LOGO_SIZE} badge="error" />}
      detail={isBlackFixError ? 'Fix error' : 'Verify connection'}
      detailColor={theme.colors.TEXT_DANGER}
      button={isBlackFixError ? 'Fix Error' : 'Re-verify'}
      isDanger={!isBlackFixError}
      onPress={onLinkCallbackWithAnalytics}
    />
  )
}

type ShopProps = {
  retailer: string
  /** By default the logo of a working link. */
  figure?: ReactNode
  detail: ReactNode
  detailColor?: string
  button: string
  isDanger?: boolean
  /** For the button and for the rest of the card. */
  onPress: () => void
}

function ShopCard({ retailer, figure, detail, detailColor, button, isDanger, onPress }: ShopProps) {
  const press = useOnePress()
  const act = press(() => onPress())
  const name = retailerNameOf(retailer)
  const top = (
    <>
      <Touchable onPress={act} style={styles.body}>
        <CardHeading
          figure={figure ?? <RetailerLogo retailer={retailer} size={LOGO_SIZE} badge="check" />}
          title={name}
        >
          <CardDetail color={detailColor}>{detail}</CardDetail>
        </CardHeading>
      </Touchable>
      <CardAction title={button} isDanger={isDanger} onPress={act} />
    </>
  )
  return <Card name={name} top={top} />
}

const styles = StyleSheet.create({ body: { flex: 1, alignSelf: 'stretch' } })
