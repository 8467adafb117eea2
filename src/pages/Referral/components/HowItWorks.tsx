import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { groupedPoints } from '../../../utils/points'
import { ListSection } from '../../Earnings/shared/ListSection'

export function HowItWorks({ referralThreshold }: { referralThreshold: number }) {
  const steps = [
    'Send your invite code or link',
    'Your friend signs up with Zuvi and links their card',
    `Your friend earns at least ${groupedPoints(referralThreshold)} points`,
    'You both earn points!',
  ]
  return (
    <ListSection title="How It Works">
      {steps.map((step, place) => (
        <View key={step} style={styles.card}>
          <View style={styles.disc}>
            <CustomText style={styles.number}>{place + 1}</CustomText>
          </View>
          <CustomText style={styles.step}>{step}</CustomText>
        </View>
      ))}
    </ListSection>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  card: {
    minHeight: 64,
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_3,
    paddingVertical: SPACER_3,
    paddingHorizontal: SPACER_4,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  disc: {
    width: 32,
    height: 32,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    backgroundColor: theme.colors.BG_BRAND,
  },
  number: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_BRAND },
  step: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
