import { StyleSheet } from 'react-native'
import { AmountsView } from '../../../components/feedback/AmountsView'
import { Section } from '../../../components/layout/Section'
import { useReceiptScanExperiment } from '../../../hooks/experiments/useReceiptScanExperiment'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { isCombined } from '../challengeRules'
import { FirstScanBonus, WeeklyGoalCard, WeekStreakCard } from '../components/challengeCards'

/** The receipt challenges of the user's cohort. Home and the scanner fetch their figures. */
export function ReceiptChallengeSection({ hideTitle }: { hideTitle?: boolean }) {
  const { cohort } = useReceiptScanExperiment()
  const hasAll = isCombined(cohort)
  const cards = (
    <>
      {hasAll && <FirstScanBonus />}
      {(hasAll || cohort === 'volumeOnly') && (
        <AmountsView>
          <WeeklyGoalCard />
          {hasAll && <WeekStreakCard />}
        </AmountsView>
      )}
    </>
  )
  if (hideTitle) return cards
  return (
    <Section title="Receipt Challenges" hideWhenEmpty childrenStyle={styles.cards}>
      {cards}
    </Section>
  )
}

const styles = StyleSheet.create({ cards: { gap: semanticSpacing.SPACER_3 } })
