import { StyleSheet } from 'react-native'
import { Section } from '../../../components/layout/Section'
import { useReceiptScanExperiment } from '../../../hooks/experiments/useReceiptScanExperiment'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { GamingWeeklyCard } from '../../Offers/shared/GamingWeeklyCard'
import { ReceiptChallengeSection } from '../../Receipts/shared/ReceiptChallengeSection'
import { DataLinkChecklistTaskItem } from './DataLinkChecklistTaskItem'
import { useDataLinkChecklist } from './useDataLinkChecklist'

type Props = { hideTitle?: boolean; hideDataLinkChecklist?: boolean }

/** Its page fetches the data with `useFreshChecklist`. */
export function ChallengesSection({ hideTitle, hideDataLinkChecklist }: Props) {
  const { showChallenges } = useReceiptScanExperiment()
  const showDataLinkChecklistExperience = useDataLinkChecklist('showDataLinkChecklistExperience')

  if (!showChallenges && !showDataLinkChecklistExperience) return null
  return (
    <Section title="Challenges" hideTitle={hideTitle} hideWhenEmpty childrenStyle={styles.cards}>
      <ReceiptChallengeSection hideTitle />
      <GamingWeeklyCard />
      {!hideDataLinkChecklist && <DataLinkChecklistTaskItem />}
    </Section>
  )
}

const styles = StyleSheet.create({ cards: { gap: semanticSpacing.SPACER_3 } })
