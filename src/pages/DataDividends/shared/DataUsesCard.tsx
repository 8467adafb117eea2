import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import type { DataUse } from '../explainerText'
import { DataUseIcon } from './DataUseIcon'
import { plainText, type Prose } from './prose'
import { ProseText } from './ProseText'

export type DataUseText = { use: DataUse; title: string; details: Prose; isOff?: boolean }

export const MARKET_RESEARCH: DataUseText = {
  use: 'research',
  title: 'Market Research',
  details: 'Anonymized data and insights',
}

export const PERSONALIZED_ADS: DataUseText = {
  use: 'ads',
  title: 'Personalized Ads',
  details: 'On the Zuvi Service or third-party platforms like Facebook and TikTok.',
}

type Props = { opening: Prose; rows: DataUseText[]; hasDividers?: boolean }

/** What the user is asked to agree to. */
export function DataUsesCard({ opening, rows, hasDividers }: Props) {
  return (
    <View style={styles.card}>
      <ProseText prose={opening} />
      {rows.map((row) => (
        <Fragment key={row.title}>
          {hasDividers && <View style={sharedStyles.sectionDivider} />}
          <DataUseRow {...row} numberOfLines={2} />
        </Fragment>
      ))}
    </View>
  )
}

export function DataUseRow({ use, title, details, isOff, numberOfLines }: DataUseText & { numberOfLines?: number }) {
  return (
    // Screen readers do not announce strikethrough.
    <View
      accessible
      role="group"
      aria-label={`${isOff ? 'Not included: ' : ''}${title}. ${plainText(details)}`}
      style={styles.row}
    >
      <DataUseIcon use={use} isOff={isOff} />
      <View style={styles.words}>
        <CustomText style={[styles.title, isOff && styles.off]}>{title}</CustomText>
        <ProseText prose={details} numberOfLines={numberOfLines} style={[styles.details, isOff && styles.off]} />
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
  off: { color: theme.colors.TEXT_SECONDARY, textDecorationLine: 'line-through' },
})
