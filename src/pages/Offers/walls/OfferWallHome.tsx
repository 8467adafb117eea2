import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { LoadView } from '../../../components/feedback/LoadView'
import { Page } from '../../../components/layout/Page'
import { Section } from '../../../components/layout/Section'
import { TitleBar } from '../../../components/layout/TitleBar'
import { Disc } from '../../../components/pictures/Disc'
import { CustomText } from '../../../components/text/CustomText'
import { PageIntro } from '../../../components/text/PageIntro'
import { PurpleText } from '../../../components/text/PurpleText'
import { useCohortsLoad } from '../../../hooks/experiments/useCohortsLoad'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useShowOfferWallsExperiment } from '../../../hooks/experiments/useShowOfferWallsExperiment'
import { useOfferWallBannedForUser } from '../../../hooks/useBannedFeature'
import { useBriefly } from '../../../hooks/useBriefly'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { useAppSelector } from '../../../store/hooks'
import { cardStyles } from '../components/cardStyles'
import { NoOffers } from '../components/NoOffers'
import { NativeOffersTaskItem } from '../shared/NativeOffersTaskItem'
import { useOffersOnFocus } from '../shared/useOffersOnFocus'
import { WallTileRow } from '../shared/WallTileRow'
import { PartnerRows } from './PartnerRows'

/** The hub of all walls and native offers, which a deep link opens. */
export function OfferWallHome() {
  const navigation = useNavigation()
  const press = useTrackedPress()
  const isBanned = useOfferWallBannedForUser()
  const cohortsLoad = useCohortsLoad()

  return (
    <Page
      header={<TitleBar onClose={press('[OfferWall] Close OfferWallHome page', () => navigation.goBack())} />}
      contentStyle={styles.content}
    >
      {isBanned ? (
        <NoOffers title="No Offers" message="Games and offers aren't available for your account" />
      ) : (
        <>
          <Introduction />
          {cohortsLoad ? <LoadView load={cohortsLoad} what="the games and offers" /> : <Lists />}
        </>
      )}
    </Page>
  )
}

function Introduction() {
  return (
    <>
      <PageIntro
        picture={<Disc name="joypad" />}
        title="Rewarded Games and Offers"
        text="Earn by completing tasks and playing games"
        hasDivider={false}
      />
      <View style={[cardStyles.noteBox, styles.bubble]}>
        <CustomText style={cardStyles.note}>
          You can find this under the <PurpleText>Rewarded Games & Rewarded Offers</PurpleText> sections next time!
        </CustomText>
      </View>
    </>
  )
}

function Lists() {
  const hasNativeOffers = useExperiment('NATIVE_OFFERS').isExperimentEnabled
  const hasWalls = !useShowOfferWallsExperiment().isOfferWallsRemovalExperimentEnabled
  const load = useOffersOnFocus('[NativeOffers] Offers Loaded in OfferWallHome')
  const isEmpty = useAppSelector(({ offers }) => offers.games.length + offers.actions.length === 0)
  const isUnread = hasNativeOffers && isEmpty && !load.hasLoaded
  const isHeldBack = useBriefly(isUnread)

  return (
    <>
      <Section title="Rewarded Games" childrenStyle={styles.cards}>
        {hasWalls && <WallTileRow size="half" />}
        {isUnread && <LoadView load={load} what="the games and offers" />}
        {hasNativeOffers && <NativeOffersTaskItem type="games" />}
      </Section>
      {/* The games would push it down. Without the walls, it has nothing to show before the offers come. */}
      {!isHeldBack && (hasWalls || !isUnread) && (
        <Section title="Rewarded Offers" childrenStyle={styles.cards}>
          {hasWalls && <PartnerRows isShuffled />}
          {hasNativeOffers && <NativeOffersTaskItem type="actions" />}
        </Section>
      )}
    </>
  )
}

const styles = StyleSheet.create({ content: { paddingTop: 0 }, bubble: { marginBottom: 25 }, cards: { gap: 12 } })
