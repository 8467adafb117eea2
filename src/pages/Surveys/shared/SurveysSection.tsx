import { StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { Section } from '../../../components/layout/Section'
import { CustomText } from '../../../components/text/CustomText'
import { useStack } from '../../../hooks/navigation'
import { useBannedFeature } from '../../../hooks/useBannedFeature'
import { useOnePress } from '../../../hooks/useOnePress'
import { taskItemStyles } from '../../../theme/taskItemStyles'
import { BANNED_FEATURES } from '../../../utils/bannedFeatures'
import { BitLabsIntegratedList } from '../components/BitLabsIntegratedList'
import { TapResearchCard } from '../components/TapResearchCard'
import { openBitlabsWall } from '../openPartners'

/** The paid surveys of the partners that the user is not barred from. */
export function SurveysSection({ hideTitle }: { hideTitle?: boolean }) {
  const stack = useStack()
  const press = useOnePress()
  const hasTapResearch = !useBannedFeature(BANNED_FEATURES.TapResearch)
  const hasBitLabs = !useBannedFeature(BANNED_FEATURES.Bitlabs)

  if (!hasTapResearch && !hasBitLabs) return null
  return (
    <Section title="Paid Surveys" hideTitle={hideTitle} childrenStyle={styles.entries}>
      {hasTapResearch && <TapResearchCard />}
      {hasBitLabs && (
        <>
          <BitLabsIntegratedList surveyCount={5} />
          <Touchable style={[taskItemStyles.claimBtn, styles.more]} onPress={press(() => openBitlabsWall(stack))}>
            <CustomText style={taskItemStyles.taskBtnText}>View More Bitlabs Surveys</CustomText>
            <Icon name="arrow-forward" size={16} color="white" />
          </Touchable>
        </>
      )}
    </Section>
  )
}

const styles = StyleSheet.create({
  entries: { gap: 12 },
  more: { width: '100%', height: 42, borderRadius: 12, flexDirection: 'row', gap: 8 },
})
