import { StyleSheet } from 'react-native'
import { AmountsView } from '../../../components/feedback/AmountsView'
import { ReadView } from '../../../components/feedback/ReadView'
import { Section } from '../../../components/layout/Section'
import { useReceiptScanExperiment } from '../../../hooks/experiments/useReceiptScanExperiment'
import { useNow } from '../../../hooks/useNow'
import { useAppSelector } from '../../../store/hooks'
import { getReceiptScanInfo } from '../../../store/receipts/receiptsOperations'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { thisMonday } from '../../../utils/dates'
import { isCombined } from '../challengeRules'
import { FirstScanBonus, WeeklyGoalCard, WeekStreakCard } from '../components/challengeCards'

/** The receipt challenges of the user's cohort. */
export function ReceiptChallengeSection({ hideTitle }: { hideTitle?: boolean }) {
  const { cohort } = useReceiptScanExperiment()
  const hasAll = isCombined(cohort)
  const week = useNow(thisMonday)
  const isWeekRead = useAppSelector(({ receipts }) => receipts.readInWeek === week)
  const cards = (hasAll || cohort === 'volumeOnly') && (
    <ReadView read={getReceiptScanInfo} what="your scans" isCurrent={isWeekRead}>
      {hasAll && <FirstScanBonus />}
      <AmountsView>
        <WeeklyGoalCard />
        {hasAll && <WeekStreakCard />}
      </AmountsView>
    </ReadView>
  )
  if (hideTitle) return cards
  return (
    <Section title="Receipt Challenges" hideWhenEmpty childrenStyle={styles.cards}>
      {cards}
    </Section>
  )
}

const styles = StyleSheet.create({ cards: { gap: semanticSpacing.SPACER_3 } })
