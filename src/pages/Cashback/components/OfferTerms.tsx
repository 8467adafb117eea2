import { ScrollView, StyleSheet, View } from 'react-native'
import type { MerchantOffer } from '../../../api/records/cashback'
import { TextBadge } from '../../../components/cards/TextBadge'
import { ScrollEdge } from '../../../components/layout/ScrollEdge'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { daysToFinalize, rateLine } from '../cashbackRules'
import { formatOfferForDisplay } from '../offerDisplay'

/** The first step of the sheet: how to earn at a shop, its rates and its terms. */
export function OfferTerms({ offer, disclaimer }: { offer: MerchantOffer; disclaimer: string }) {
  const { icon_url, rateText } = formatOfferForDisplay(offer)
  const { exclusion_details, additional_terms } = offer.terms_and_conditions
  const steps = [
    "Shop the offer through Zuvi's link",
    'Get notified when points are pending',
    `Wait up to ${daysToFinalize(offer)} days to finalize points`,
    'Claim your points in Zuvi!',
  ]

  return (
    <View style={styles.fill}>
      <ScrollEdge fade={70} color="#FFFFFF">
        <ScrollView contentContainerStyle={styles.content}>
          <View style={styles.titleRow}>
            <RemoteImage uri={icon_url} width={48} height={48} radius={10} contentFit="contain" />
            <View style={styles.fill}>
              <CustomText role="heading" style={styles.name}>
                {offer.merchant_name}
              </CustomText>
              <CustomText style={styles.rate}>{rateText}</CustomText>
            </View>
            <TextBadge text="Online Only" />
          </View>
          <Paragraphs title="How to Earn Boosts" lines={steps.map((step) => `• ${step}`)} />
          <Paragraphs title="Rates" lines={offer.offers.map(rateLine)} />
          <Paragraphs title="Exclusions" lines={[exclusion_details]} />
          <Paragraphs title="Terms" lines={[additional_terms, disclaimer]} />
        </ScrollView>
      </ScrollEdge>
    </View>
  )
}

/** Renders nothing when all its lines are empty. */
function Paragraphs({ title, lines }: { title: string; lines: string[] }) {
  const filled = lines.filter(Boolean)
  if (filled.length === 0) return null
  return (
    <View style={styles.paragraphs}>
      <CustomText role="heading" style={styles.heading}>
        {title}
      </CustomText>
      {filled.map((line, index) => (
        <CustomText key={index} style={styles.line}>
          {line}
        </CustomText>
      ))}
    </View>
  )
}

const { SPACER_1, SPACER_3, SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  fill: { flex: 1 },
  content: { paddingHorizontal: SPACER_5, gap: SPACER_4 },
  titleRow: { flexDirection: 'row', alignItems: 'center', gap: SPACER_3 },
  name: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  rate: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_BRAND },
  paragraphs: { gap: SPACER_1 },
  heading: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY },
  line: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY },
})
