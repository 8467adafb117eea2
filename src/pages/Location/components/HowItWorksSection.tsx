import { StyleSheet, View } from 'react-native'
import { BenefitRow } from '../../../components/cards/BenefitRow'
import { EmojiDisc } from '../../../components/pictures/EmojiDisc'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { useRewardPoints } from '../useRewardPoints'

export function HowItWorksSection() {
  const points = useRewardPoints()
  const rows = [
    ['🔮', 'Share your location for market research and personalized ads'],
    ['🏥', 'Visit locations like grocery stores, restaurants and more'],
    ['🚨', 'Receive location-based push notifications'],
    ['💰', `Open the Zuvi app to view offers and get ${points} points every time`],
  ]
  return (
    <View style={styles.section}>
      <CustomText role="heading" style={theme.textStyles.BODY_LG_STRONG}>
        How it works
      </CustomText>
      {rows.map(([emoji, message]) => (
        <View key={emoji} style={styles.row}>
          <BenefitRow isBare icon={<EmojiDisc emoji={emoji} color={theme.LIGHT_GREY} />} text={message} />
        </View>
      ))}
    </View>
  )
}

const { SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  section: { gap: SPACER_2 },
  row: {
    paddingVertical: SPACER_3,
    paddingHorizontal: SPACER_4,
    borderRadius: 18,
    backgroundColor: 'white',
  },
})
