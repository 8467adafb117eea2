import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import type { NativeOffer } from '../../../api/records/offers'
import { CloseButton } from '../../../components/buttons/CloseButton'
import { Touchable } from '../../../components/buttons/Touchable'
import { ERROR_ORANGE } from '../../../components/cards/TaskItem'
import { Icon, type IconName } from '../../../components/icons/Icon'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { MessageSheet } from '../../../components/sheets/MessageSheet'
import type { SheetHandle } from '../../../components/sheets/Sheet'
import { CustomText } from '../../../components/text/CustomText'
import { useGamePageRequirementsExperiment } from '../../../hooks/experiments/useGamePageRequirementsExperiment'
import { theme } from '../../../theme/theme'
import { BOOST_TINT, BoostHeader } from '../components/BoostHeader'
import { cardStyles } from '../components/cardStyles'
import { boostTimeLeft } from '../offerTexts'
import { trackOfferEvent } from './offerEvents'

/** The title row and the banners. Without an offer it holds the close icon alone. */
export function OfferHeader({ offer, onClose }: { offer: NativeOffer | undefined; onClose: () => void }) {
  const game = offer && {
    icon: getImageUrlForDevice(offer.displayDetails.imageUrl),
    name: offer.name,
    subtitle: offer.displayDetails.subTitle,
  }
  return (
    <View style={styles.header}>
      <TitleRow game={game} onClose={onClose} />
      {offer && <Banners offer={offer} />}
    </View>
  )
}

type TitleRowProps = { game?: { icon?: string; name: string; subtitle?: string }; onClose: () => void }

export function TitleRow({ game, onClose }: TitleRowProps) {
  return (
    <View style={styles.titleRow}>
      {game && (
        <>
          <RemoteImage uri={game.icon} width={48} height={48} radius={8} />
          <View style={styles.fill}>
            <CustomText role="heading" numberOfLines={1} style={cardStyles.name}>
              {game.name}
            </CustomText>
            <CustomText numberOfLines={2} style={styles.subTitle}>
              {game.subtitle}
            </CustomText>
          </View>
        </>
      )}
      <CloseButton onPress={onClose} style={styles.close} />
    </View>
  )
}

function Banners({ offer }: { offer: NativeOffer }) {
  const { isGamePageRequirementsExperimentEnabled: hasFaq } = useGamePageRequirementsExperiment()
  const { name, inProgress, trackingIssues } = offer
  const { isBoosted, boostMultiplier, boostEndsAt } = offer.boostDetails ?? {}
  return (
    <>
      {trackingIssues?.hasTrackingIssue && (
        <Banner
          isWarning
          icon="alert-circle-outline"
          text={trackingIssues.bannerText}
          title={trackingIssues.title}
          message={trackingIssues.description}
          onOpen={() => trackOfferEvent('Tracking Issue Banner clicked', offer)}
        />
      )}
      {isBoosted && (
        <View style={styles.boost}>
          <BoostHeader
            title={boostMultiplier ? `🔥🔥🔥 ${boostMultiplier}x Boost` : '🔥🔥🔥 Boost'}
            timeLeft={() => boostTimeLeft(boostEndsAt)}
          />
        </View>
      )}
      {!hasFaq && !inProgress && boostMultiplier === 1 && (
        <Banner
          icon="person-add-outline"
          text={`Must be a new ${name} user`}
          title="New Users Only"
          message={`If you have installed ${name} before, you are not eligible for this offer.`}
          onOpen={() => trackOfferEvent('New User Banner clicked', offer)}
        />
      )}
    </>
  )
}

type BannerProps = {
  icon: IconName
  text: string
  isWarning?: boolean
  title: string
  message: string
  onOpen: () => void
}

/** A line that opens its explanation in a sheet. */
function Banner({ icon, text, isWarning, title, message, onOpen }: BannerProps) {
  const sheet = useRef<SheetHandle>(null)

  function open() {
    onOpen()
    sheet.current?.open()
  }

  return (
    <>
      <Touchable onPress={open} style={[styles.banner, isWarning && styles.warning]}>
        <Icon name={icon} size={18} color={isWarning ? ERROR_ORANGE : theme.ZUVI_PURPLE} />
        <CustomText style={styles.bannerText}>{text}</CustomText>
      </Touchable>
      <MessageSheet isCentred ref={sheet} title={title} message={message} buttonText="Got It" />
    </>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  header: { paddingHorizontal: 20, paddingTop: 12, paddingBottom: 8, gap: 8 },
  titleRow: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 4 },
  fill: { flex: 1 },
  subTitle: { ...textStyles.BODY_SM, color: colors.TEXT_SECONDARY },
  close: { marginLeft: 'auto', marginRight: -10 },
  boost: { padding: 10, borderRadius: 12, backgroundColor: BOOST_TINT },
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    padding: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: colors.BORDER_SURFACE,
    backgroundColor: colors.PURPLE_100,
  },
  warning: { borderColor: ERROR_ORANGE, backgroundColor: `${ERROR_ORANGE}1A` },
  bannerText: { ...textStyles.BODY_SM_STRONG, flex: 1, color: colors.TEXT_PRIMARY },
})
