import { ScrollView, StyleSheet, View } from 'react-native'
import { Icon, type IconName } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useAppSelector } from '../../../store/hooks'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { dollars, groupedPoints } from '../../../utils/points'
import { PointsTable } from '../components/PointsTable'
import { PlaidPointsTable } from './PlaidPointsTable'

const WEEKLY_POINTS = [
  ['Retailers', '5 PTS'],
  ['ChatGPT', '5 PTS'],
  ['Apple Health', '10 PTS'],
  ['Email', '10 PTS'],
]

/** The content of the "How PTS work" sheet. It scrolls by itself: give it a sheet of fixed height with `scroll` off. */
export function CashoutInfo() {
  const cashoutLimit = useAppSelector((state) => state.cashout.cashoutLimit)
  return (
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.column}>
      <View style={styles.conversion}>
        <CustomText style={[styles.figure, styles.box]}>1,000 PTS</CustomText>
        <CustomText style={styles.figure}>=</CustomText>
        <CustomText style={[styles.figure, styles.box]}>$1.00</CustomText>
      </View>
      <CustomText style={styles.note}>
        Cashout requires minimum {groupedPoints(cashoutLimit)} PTS ({dollars(cashoutLimit)})
      </CustomText>
      <SectionTitle icon="card" title="Linked Debit/Credit Cards" />
      <PlaidPointsTable />
      <SectionTitle icon="link-outline" title="Linked Accounts" />
      <PointsTable header={['Account', 'Weekly']} rows={WEEKLY_POINTS} />
    </ScrollView>
  )
}

function SectionTitle({ icon, title }: { icon: IconName; title: string }) {
  return (
    <View style={styles.section}>
      <Icon name={icon} size={18} color={theme.colors.ICON_BRAND} />
      <CustomText role="heading" style={styles.sectionTitle}>
        {title}
      </CustomText>
    </View>
  )
}

const { SPACER_1, SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  column: { gap: SPACER_2, paddingBottom: SPACER_3 },
  conversion: { flexDirection: 'row', alignItems: 'center' },
  figure: { ...theme.textStyles.BODY_LG_STRONG, flex: 1, textAlign: 'center', color: theme.colors.TEXT_PRIMARY },
  box: {
    flex: 3,
    paddingVertical: SPACER_3,
    borderRadius: semanticRadius.RADIUS_MEDIUM,
    overflow: 'hidden',
    backgroundColor: theme.colors.BG_BRAND,
  },
  note: { fontFamily: theme.FONT_FAMILY_ITALIC, fontSize: 12, textAlign: 'center', color: theme.colors.TEXT_SECONDARY },
  section: { flexDirection: 'row', alignItems: 'center', gap: SPACER_2, marginTop: SPACER_2, paddingLeft: SPACER_1 },
  sectionTitle: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY },
})
