import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { Section } from '../../../components/layout/Section'
import { CustomText } from '../../../components/text/CustomText'
import { LinkText } from '../../../components/text/LinkText'
import { useShowOfferWallsExperiment } from '../../../hooks/experiments/useShowOfferWallsExperiment'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { theme } from '../../../theme/theme'
import { WallTileRow } from '../shared/WallTileRow'
import { PartnerRows } from '../walls/PartnerRows'
import type { ListView } from './listPageRules'

const DISCONTINUED = {
  actions: { type: 'actions', names: ['RevU', 'AdGem'], event: '[NativeOffers] Partner Offers Clicked' },
  myGames: { type: 'games', names: ['DedudIred', 'RarozUrud'], event: '[NativeOffers] More Active Games Clicked' },
} as const

/** The partner walls. While they are being removed, only users with offers to finish get a link to them. */
export function WallEntries({ view }: { view: ListView }) {
  const { isOfferWallsRemovalExperimentEnabled, showOfferWalls } = useShowOfferWallsExperiment()
  if (isOfferWallsRemovalExperimentEnabled) {
    return showOfferWalls && view !== 'explore' ? <DiscontinuedNote {...DISCONTINUED[view]} /> : null
  }
  if (view !== 'actions') return <WallTileRow size="half" />
  return (
    <Section title="Partner Offers">
      <PartnerRows />
    </Section>
  )
}

function DiscontinuedNote({ type, names, event }: (typeof DISCONTINUED)[keyof typeof DISCONTINUED]) {
  const navigation = useNavigation()
  const press = useTrackedPress()
  const [either, both] = [names.join(' or '), names.join(' and ')]

  return (
    <View style={styles.notes}>
      <CustomText style={styles.note}>
        {`Still completing a ${either} offer? See `}
        <LinkText
          onPress={press(event, () => navigation.navigate('OfferWallSecondaryPage', { type }))}
          style={styles.link}
        >
          here.
        </LinkText>
      </CustomText>
      <CustomText style={styles.note}>
        {`${both} will be discontinued on September 30, 2025. We do not recommend starting new ${either} offers.`}
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  notes: { gap: 8, paddingHorizontal: 5 },
  note: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  link: { textDecorationLine: 'underline' },
})
