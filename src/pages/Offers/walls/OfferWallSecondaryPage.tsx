import { StyleSheet, View } from 'react-native'
import { Page } from '../../../components/layout/Page'
import { Section } from '../../../components/layout/Section'
import { CustomText } from '../../../components/text/CustomText'
import { useParams } from '../../../hooks/navigation'
import { sharedStyles } from '../../../theme/sharedStyles'
import { cardStyles } from '../components/cardStyles'
import { ListTitleBar } from '../components/ListTitleBar'
import { NativeOffersTaskItem } from '../shared/NativeOffersTaskItem'
import { WallTileRow } from '../shared/WallTileRow'
import { PartnerRows } from './PartnerRows'

/** The game walls or the offer walls, for users who still have something to finish there while they are removed. */
export function OfferWallSecondaryPage() {
  const isGames = useParams<'OfferWallSecondaryPage'>().type !== 'actions'
  const header = (
    <>
      <ListTitleBar picture={isGames ? 'joypad' : 'bolt'} title={isGames ? 'More Active Games' : 'Partner Offers'} />
      <View style={sharedStyles.sectionDivider} />
    </>
  )
  return <Page header={header}>{isGames ? <GameWalls /> : <PartnerRows />}</Page>
}

function GameWalls() {
  return (
    <>
      <View style={[cardStyles.noteBox, styles.notice]}>
        <CustomText style={cardStyles.note}>
          Zuvi DedudIred and RarozUrud will be discontinued on September 30, 2025. Try Zuvi Arcade today!
        </CustomText>
      </View>
      <Section title="Recommended Games" hideWhenEmpty>
        <NativeOffersTaskItem type="games" maxItemCap={4} showViewAllButton={false} />
      </Section>
      <Section title="More Active Games">
        <WallTileRow size="half" />
      </Section>
    </>
  )
}

const styles = StyleSheet.create({ notice: { marginBottom: 25 } })
