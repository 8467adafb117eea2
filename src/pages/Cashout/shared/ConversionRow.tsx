import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { dollars, groupedPoints } from '../../../utils/points'

/** "2,500 pts = $2.50", in two boxes on a white card. */
export function ConversionRow({ points, unit }: { points: number; unit: 'pts' | 'PTS' }) {
  return (
    <View style={styles.row}>
      <View style={styles.box}>
        <CustomText numberOfLines={1} style={styles.figure}>
          {groupedPoints(points)} {unit}
        </CustomText>
      </View>
      <CustomText style={[styles.figure, styles.sign]}>=</CustomText>
      <View style={styles.box}>
        <CustomText numberOfLines={1} style={[styles.figure, styles.dollars]}>
          {dollars(points)}
        </CustomText>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: semanticSpacing.SPACER_2 },
  box: {
    flexGrow: 1,
    alignItems: 'center',
    paddingVertical: semanticSpacing.SPACER_3,
    paddingHorizontal: semanticSpacing.SPACER_2,
    borderRadius: semanticRadius.RADIUS_MEDIUM,
    backgroundColor: theme.colors.PURPLE_100,
  },
  figure: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_PRIMARY },
  sign: { color: theme.colors.TEXT_SECONDARY },
  dollars: { color: theme.colors.TEXT_BRAND },
})
