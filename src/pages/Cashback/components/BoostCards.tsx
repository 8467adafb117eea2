import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { MerchantOffer } from '../../../api/records/cashback'
import { TaskItem } from '../../../components/cards/TaskItem'
import { TextBadge } from '../../../components/cards/TextBadge'
import { useCatchSecondTap } from '../../../components/layout/SecondTapGuard'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { formatOffersForDisplay, type OfferDisplayItem } from '../offerDisplay'
import { CashbackOfferDetails } from './CashbackOfferDetails'

/** A card for each shop, and the sheet that they open. `promoted` is for the cards on Home. */
export function BoostCards({ offers, promoted }: { offers: MerchantOffer[]; promoted?: true }) {
  const sheet = useRef<SheetHandle>(null)
  const catchSecondTap = useCatchSecondTap()
  const [chosenId, setChosenId] = useState('')

  function boost({ merchantId, merchantName }: OfferDisplayItem) {
    analytics.trackWithProperties('[Cashback] Boost clicked', { merchantId, merchantName, promoted })
    catchSecondTap()
    setChosenId(merchantId)
    sheet.current?.open()
  }

  return (
    <View style={styles.cards}>
      {formatOffersForDisplay(offers).map((item) => (
        <TaskItem
          key={item.merchantId}
          themeType={promoted ? 'Light-Gradient' : 'Light'}
          earnings={<RemoteImage uri={item.icon_url} width={44} height={44} radius={10} contentFit="contain" />}
          description={promoted ? item.promotedTitle : item.merchantName}
          details={<TextBadge text={promoted ? item.promotedSubtitle : item.rateText} onGradient={promoted} />}
          buttonText="Boost"
          onPress={() => boost(item)}
        />
      ))}
      <Sheet ref={sheet} label="Boost" header="cross" height={500} scroll={false}>
        <CashbackOfferDetails
          key={chosenId}
          merchantId={chosenId}
          promoted={promoted}
          onClose={() => sheet.current?.close()}
        />
      </Sheet>
    </View>
  )
}

const styles = StyleSheet.create({ cards: { gap: semanticSpacing.SPACER_3 } })
