import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { NativeOffer } from '../../../api/records/offers'
import { CustomText } from '../../../components/text/CustomText'
import { LinkText } from '../../../components/text/LinkText'
import { useGamePageRequirementsExperiment } from '../../../hooks/experiments/useGamePageRequirementsExperiment'
import { useNativeOfferBoostersOnTopExperiment } from '../../../hooks/experiments/useNativeOfferBoostersOnTopExperiment'
import { theme } from '../../../theme/theme'
import { GoalTimeline } from './GoalTimeline'
import { NativeOfferDetailsFaqSection } from './NativeOfferDetailsFaqSection'
import { TextList } from './TextList'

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
          <CustomText style={styles.text}>{description}</CustomText>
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
          <TextList isNumbered lines={instructions} textStyle={styles.text} />
        </Topic>
      )}
      {!hasFaq && requirements.length > 0 && (
        <Topic title="Requirements">
          <TextList lines={requirements} textStyle={styles.text} />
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
          <CustomText style={styles.text}>
            Missing points? Please submit a ticket{' '}
            <LinkText onPress={onSupport} style={styles.link}>
              here
            </LinkText>
          </CustomText>
        </Topic>
      )}
    </View>
  )
}

function Topic({ title, children }: { title: string; children: ReactNode }) {
  return (
    <View style={styles.topic}>
      <CustomText role="heading" style={styles.title}>
        {title}
      </CustomText>
      {children}
    </View>
  )
}

const { colors, textStyles } = theme

const styles = StyleSheet.create({
  topics: { gap: 20 },
  topic: { gap: 8 },
  title: { ...textStyles.BODY_MD_STRONG, color: colors.TEXT_PRIMARY },
  text: { ...textStyles.BODY_SM, color: theme.DARK_GREY },
  disclaimer: { ...textStyles.BODY_XS, color: colors.TEXT_SECONDARY },
  link: { color: colors.TEXT_BRAND, textDecorationLine: 'underline' },
})
