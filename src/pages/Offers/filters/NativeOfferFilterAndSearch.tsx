import { StyleSheet, View } from 'react-native'
import {
  NATIVE_GAMES_FILTER_AND_SEARCH_EXPERIMENT_COHORTS as COHORTS,
  useNativeGamesFilterAndSearchExperiment,
} from '../../../hooks/experiments/useNativeGamesFilterAndSearchExperiment'
import { CategoryFilterButton } from './CategoryFilterButton'
import { NativeOfferCategoryFilterPills } from './NativeOfferCategoryFilterPills'
import { SearchTextInput } from './SearchTextInput'
import type { FilterHandlers } from './useGameFilters'

/** The cohort's way to narrow the games: pills, a search box, or a search box with a filter sheet. */
export function NativeOfferFilterAndSearch({ onCategorySelect, ...search }: FilterHandlers) {
  const { cohortName } = useNativeGamesFilterAndSearchExperiment()
  if (cohortName === COHORTS.FILTERS_ONLY) return <NativeOfferCategoryFilterPills onSelect={onCategorySelect} />
  if (cohortName !== COHORTS.SEARCH_ONLY && cohortName !== COHORTS.FILTERS_AND_SEARCH) return null

  const hasSheet = cohortName === COHORTS.FILTERS_AND_SEARCH
  return (
    <View style={styles.row}>
      <SearchTextInput {...search} showCancelText={!hasSheet} />
      {hasSheet && <CategoryFilterButton onFilterPress={onCategorySelect} />}
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: 8 } })
