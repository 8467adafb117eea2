import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { BitlabsGameOffer } from '../../../api/records/offers'
import { Touchable } from '../../../components/buttons/Touchable'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { CustomText } from '../../../components/text/CustomText'
import {
  NATIVE_OFFER_CARD_EXPERIMENT_COHORTS,
  useNativeOfferCardExperiment,
} from '../../../hooks/experiments/useNativeOfferCardExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import { theme } from '../../../theme/theme'
import { BigCard } from '../components/BigCard'
import { cardStyles } from '../components/cardStyles'
import { RowCard } from '../components/RowCard'
import { TagBox } from '../components/TagBox'
import { categoryOf, pointsText, truncate } from './bitlabsRules'

type Click = { offer: BitlabsGameOffer; offerPosition: number; source?: string }
type Props = Click & { isStarted: boolean }

function useOpenGame(click: Click) {
  const navigation = useNavigation()
  const press = useOnePress()
  return press(() => {
    const { id: offerId, anchor: offerName } = click.offer
    analytics.trackWithProperties('[BitlabsAPI] List Item CTA clicked', { offerId, offerName, ...click })
    navigation.navigate('BitlabsGameDetailsPage', click)
  })
}

export function BitlabsGame({ isStarted, ...click }: Props) {
  const { offer } = click
  const open = useOpenGame(click)
  const isTagsOnly = useNativeOfferCardExperiment().cohortName === NATIVE_OFFER_CARD_EXPERIMENT_COHORTS.TAGS_ONLY
  return (
    <Touchable activeOpacity={0.8} onPress={open}>
      <RowCard
        leading={<RemoteImage uri={offer.icon_url} width={43} height={43} radius={8} />}
        title={truncate(offer.anchor)}
        details={
          isTagsOnly && !isStarted ? (
            <TagBox {...categoryOf(offer)} />
          ) : (
            <CustomText style={styles.points}>{pointsText(offer)}</CustomText>
          )
        }
        buttonText={isTagsOnly ? pointsText(offer) : 'Play'}
      />
    </Touchable>
  )
}

export function BitlabsGameBigCard({ offer, offerPosition, isStarted }: Omit<Props, 'source'>) {
  const open = useOpenGame({ offer, offerPosition })
  return (
    <BigCard
      name={offer.anchor}
      logo={offer.icon_url}
      logoRadius={12}
      banner={offer.app_metadata?.screenshot_urls?.[0] ?? offer.icon_url}
      tags={isStarted ? [] : [categoryOf(offer)]}
      points={<CustomText style={cardStyles.points}>{pointsText(offer)}</CustomText>}
      buttonText="Play"
      onPress={open}
    />
  )
}

const styles = StyleSheet.create({ points: { ...theme.textStyles.BODY_SM_STRONG, color: theme.ZUVI_PURPLE } })
