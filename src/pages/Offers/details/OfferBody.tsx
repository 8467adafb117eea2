import { StyleSheet, View } from 'react-native'
import type { NativeOffer } from '../../../api/records/offers'
import { CustomText } from '../../../components/text/CustomText'
import { LinkText } from '../../../components/text/LinkText'
import { useGamePageRequirementsExperiment } from '../../../hooks/experiments/useGamePageRequirementsExperiment'
import { useNativeOfferBoostersOnTopExperiment } from '../../../hooks/experiments/useNativeOfferBoostersOnTopExperiment'
import { theme } from '../../../theme/theme'
import { TextList } from '../shared/TextList'
import { GoalTimeline } from './GoalTimeline'
import { NativeOfferDetailsFaqSection } from './NativeOfferDetailsFaqSection'
import { Topic, topicStyles } from './Topic'

export function OfferBody({ offer, onSupport }: { offer: NativeOffer; onSupport: () => void }) {
  const { isGamePageRequirementsExperimentEnabled: hasFaq } = useGamePageRequirementsExperiment()
  const { isNativeOfferBoostersOnTopExperimentEnabled: boostersFirst } = useNativeOfferBoostersOnTopExperiment()
  const { description, instructions, requirements, disclaimer } = offer.displayDetails
  const goals = offer.multiGoal ? offer.goals : []

  const boosters = goals.some(({ type }) => type === 'purchase') && (
    <Topic title="Boosters">
      <GoalTimeline offer={offer} type="purchase" />
    </Topic>
  )

  return (
    <View style={styles.topics}>
      {!!description && (
        <Topic title="What is it?">
          <CustomText style={topicStyles.text}>{description}</CustomText>
        </Topic>
      )}
      {boostersFirst && boosters}
      {goals.length > 0 && (
        <Topic title="Goal Progress">
          <GoalTimeline offer={offer} type="achievement" />
        </Topic>
      )}
      {!boostersFirst && boosters}
      {instructions.length > 0 && (
        <Topic title="How to Earn">
          <TextList isNumbered lines={instructions} textStyle={topicStyles.text} />
        </Topic>
      )}
      {!hasFaq && requirements.length > 0 && (
        <Topic title="Requirements">
          <TextList lines={requirements} textStyle={topicStyles.text} />
        </Topic>
      )}
      {hasFaq && (
        <Topic title="FAQ">
          <NativeOfferDetailsFaqSection offer={offer} onSupportLinkPress={onSupport} />
        </Topic>
      )}
      {!!disclaimer && (
        <Topic title="Disclaimer">
          <CustomText style={styles.disclaimer}>{disclaimer}</CustomText>
        </Topic>
      )}
      {!hasFaq && (
        <Topic title="Support">
          <CustomText style={topicStyles.text}>
            Missing points? Please submit a ticket{' '}
            <LinkText onPress={onSupport} style={topicStyles.link}>
              here
            </LinkText>
          </CustomText>
        </Topic>
      )}
    </View>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  topics: { gap: 20 },
  disclaimer: { ...textStyles.BODY_XS, color: colors.TEXT_SECONDARY },
})
