import { useCallback, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import type { Experiment } from '../../api/records/experiments'
import { FormButton } from '../../components/buttons/FormButton'
import { CustomText } from '../../components/text/CustomText'
import { useAppStateAwareFocusEffect } from '../../hooks/useAppStateAwareFocusEffect'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { DeveloperPage } from './components/DeveloperPage'
import { DropDown } from './components/DropDown'
import { PlainField } from './components/PlainField'
import { experimentsMatching, fetchAllExperiments, overrideCohort, resetExperiments } from './experimentsEditor'

export function Experiments() {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const [experiments, setExperiments] = useState<Experiment[]>([])
  const [search, setSearch] = useState('')

  // A failed fetch leaves the list as it was.
  useAppStateAwareFocusEffect(useCallback(() => fetchAllExperiments().then(setExperiments, () => {}), []))

  return (
    <DeveloperPage
      title="Experiments"
      scroll={false}
      onLeave={() => setSearch('')}
      footer={<FormButton isPrimary title="Reset Experiments" onPress={press(() => dispatch(resetExperiments()))} />}
    >
      <PlainField placeholder="Search" textContentType="emailAddress" value={search} onChangeText={setSearch} />
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.card} contentContainerStyle={styles.rows}>
        {experimentsMatching(search, experiments).map((experiment) => (
          <ExperimentRow key={experiment.name} experiment={experiment} />
        ))}
      </ScrollView>
    </DeveloperPage>
  )
}

function ExperimentRow({ experiment }: { experiment: Experiment }) {
  const dispatch = useAppDispatch()
  const cohort = useAppSelector((state) => state.experiment.experimentsV2[experiment.name]?.name)
  return (
    <View style={styles.row}>
      <CustomText style={styles.name}>{experiment.name}</CustomText>
      <DropDown
        label={experiment.name}
        options={experiment.cohorts.map(({ name }) => name)}
        value={cohort}
        onPick={(picked) => dispatch(overrideCohort(experiment, picked))}
        style={styles.picker}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  card: { borderRadius: theme.CONTAINER_BORDER_RADIUS, backgroundColor: 'white' },
  rows: { gap: 36, alignItems: 'center', paddingVertical: semanticSpacing.SPACER_5 },
  row: { width: '85%', gap: semanticSpacing.SPACER_2 },
  name: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_BLACK },
  picker: { borderColor: theme.ZUVI_BLUSH, backgroundColor: theme.ZUVI_BLUSH },
})
