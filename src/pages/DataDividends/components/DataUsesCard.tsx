import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { BUSINESSES, type DataUse, type Prose } from '../explainerText'
import { DataUseIcon } from './DataUseIcon'
import { ProseText } from './ProseText'

const WORDINGS = {
  optIn: {
    opening: ['Earn bonus points when you opt in to sharing your data with ', BUSINESSES, ' for:'],
    research: 'Market Research',
    whereAdsShow: 'On the Zuvi Service or third-party platforms like Facebook and TikTok.',
  },
  gate: {
    opening: 'With Data Dividends, get bonus points when your data is used for:',
    research: 'Anonymous Market Research',
    whereAdsShow: 'On platforms like Facebook and TikTok.',
  },
} satisfies Record<string, { opening: Prose; research: string; whereAdsShow: string }>

export type DataUsesProps = {
  wording: keyof typeof WORDINGS
  /** Strikes the ads out. */
  isAnonymizedOnly?: boolean
}

/** What the user is asked to agree to. */
export function DataUsesCard({ wording, isAnonymizedOnly }: DataUsesProps) {
  const { opening, research, whereAdsShow } = WORDINGS[wording]
  return (
    <View style={styles.card}>
      <ProseText prose={opening} />
      <Row use="research" title={research} details="Anonymized data and insights" />
      <Row use="ads" title="Personalized Ads" details={whereAdsShow} isOff={isAnonymizedOnly} />
    </View>
  )
}

function Row({ use, title, details, isOff }: { use: DataUse; title: string; details: string; isOff?: boolean }) {
  return (
    // Screen readers do not announce strikethrough.
    <View
      accessible
      role="group"
      aria-label={`${isOff ? 'Not included: ' : ''}${title}. ${details}`}
      style={styles.row}
    >
      <DataUseIcon use={use} isOff={isOff} />
      <View style={styles.words}>
        <CustomText style={[styles.title, isOff && styles.off]}>{title}</CustomText>
        <CustomText numberOfLines={2} style={[styles.details, isOff && styles.off]}>
          {details}
        </CustomText>
      </View>
    </View>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  card: {
    padding: SPACER_4,
    gap: SPACER_3,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACER_3 },
  words: { flex: 1 },
  title: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY },
  details: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  off: { color: theme.colors.TEXT_TERTIARY, textDecorationLine: 'line-through' },
})
