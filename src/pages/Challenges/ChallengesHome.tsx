import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { LoadView } from '../../components/feedback/LoadView'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Disc } from '../../components/pictures/Disc'
import { PageIntro } from '../../components/text/PageIntro'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { ReceiptChallengeSection } from '../Receipts/shared/ReceiptChallengeSection'
import { DataLinkChecklistTaskItem } from './shared/DataLinkChecklistTaskItem'
import { useDataLinkChecklist, useFreshChecklist } from './shared/useDataLinkChecklist'

export function ChallengesHome() {
  const load = useFreshChecklist()
  const showDataLinkChecklistExperience = useDataLinkChecklist('showDataLinkChecklistExperience')
  const navigation = useNavigation()

  function close() {
    analytics.track('Close ChallengesHome page')
    navigation.goBack()
  }

  return (
    <Page header={<TitleBar onClose={close} />} contentStyle={styles.content}>
      <PageIntro
        picture={<Disc name="bolt" size={104} />}
        title="Challenges"
        text="Complete challenges before they expire to earn bonuses"
      />
      <ReceiptChallengeSection />
      <LoadView load={load} what="your challenges" hasContent={showDataLinkChecklistExperience}>
        <DataLinkChecklistTaskItem />
      </LoadView>
    </Page>
  )
}

const styles = StyleSheet.create({ content: { paddingTop: 0, paddingHorizontal: semanticSpacing.SPACER_4 } })
