import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { NativeOffer } from '../../../api/records/offers'
import { FormButton } from '../../../components/buttons/FormButton'
import { Icon } from '../../../components/icons/Icon'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { BANNER_HEIGHT, cardStyles } from '../components/cardStyles'
import { lowerCasePts } from '../offerTexts'
import { NativeOffersTaskItem } from '../shared/NativeOffersTaskItem'
import { useNativeOffersOnOpen } from '../shared/useOffersOnOpen'
import type { OfferClick } from '../shared/useOpenOffer'
import { LOCKED_BLUR, LockedGameSummary } from './LockedGameSummary'

/** A locked game, and three games that would unlock it. It opens when it mounts. */
export function LockedGameBottomSheet({ offer, onClosed }: { offer: NativeOffer; onClosed: () => void }) {
  const sheet = useRef<SheetHandle>(null)
  useEffect(() => sheet.current?.open(), [])

  return (
    <Sheet
      ref={sheet}
      label={offer.name}
      height={692}
      backgroundColor={theme.PRIMARY_BACKGROUND_COLOR}
      onClosed={onClosed}
    >
      <LockedGameBottomSheetContent offer={offer} closeBottomSheet={() => sheet.current?.close()} />
    </Sheet>
  )
}

type ContentProps = { offer: NativeOffer; closeBottomSheet: () => void }

function LockedGameBottomSheetContent({ offer, closeBottomSheet }: ContentProps) {
  const hasNativeOffers = useNativeOffersOnOpen('[LockedGameBottomSheet] Native Offers Loaded in LockedGameBottomSheet')

  function choose(click: OfferClick) {
    analytics.trackWithProperties('[LockedGameBottomSheet] Native Offer Click', click)
    closeBottomSheet()
  }

  return (
    <View style={styles.content}>
      <LockedNativeOfferBigCard offer={offer} />
      <View style={styles.unlock}>
        <Icon name="lock-open-outline" size={18} color={theme.ZUVI_PURPLE} />
        <CustomText style={styles.unlockText}>To unlock, play 1 game below</CustomText>
      </View>
      {hasNativeOffers && (
        <NativeOffersTaskItem type="games" maxItemCap={3} showViewAllButton={false} onClickOffer={choose} />
      )}
      <FormButton title="More" buttonType="clear" titleColor={theme.ZUVI_PURPLE} onPress={closeBottomSheet} />
    </View>
  )
}

function LockedNativeOfferBigCard({ offer }: { offer: NativeOffer }) {
  const { backgroundImageUrl } = offer.displayDetails
  const banner = backgroundImageUrl?.image && getImageUrlForDevice(backgroundImageUrl)
  return (
    <View style={cardStyles.bigCard}>
      {!!banner && (
        <View style={styles.underPanel}>
          <RemoteImage uri={banner} width="100%" height={BANNER_HEIGHT} blurRadius={LOCKED_BLUR} />
          <View style={[StyleSheet.absoluteFill, styles.veil]} />
        </View>
      )}
      <LockedGameSummary offer={offer}>{lowerCasePts(offer.payout)}</LockedGameSummary>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { gap: 12, paddingHorizontal: 20 },
  unlock: { flexDirection: 'row', alignItems: 'center', gap: 8, marginTop: 8, paddingLeft: 5 },
  unlockText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_BLACK },
  underPanel: { marginBottom: -14 },
  veil: { backgroundColor: 'rgba(0, 0, 0, 0.4)' },
})
