import { useRef, useState } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { STICKY_RETENTION } from '../../../components/buttons/hitSlop'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { CustomText } from '../../../components/text/CustomText'
import { useAppSelector } from '../../../store/hooks'
import { centred } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { toggled } from '../../../utils/toggled'
import { CategoryTile } from './CategoryTile'

/** The funnel button and its sheet of categories. A choice that was not applied stays chosen in the sheet. */
export function CategoryFilterButton({ onFilterPress }: { onFilterPress: (names: string[]) => void }) {
  const categories = useAppSelector((state) => state.offers.filterableGameCategories)
  const sheet = useRef<SheetHandle>(null)
  const [chosen, setChosen] = useState<string[]>([])
  const [isApplied, setApplied] = useState(false)
  const hasChoice = chosen.length > 0

  function report(names: string[]) {
    setChosen(names)
    setApplied(names.length > 0)
    onFilterPress(names)
  }

  function apply() {
    report(chosen)
    sheet.current?.close()
  }

  const clearAll = hasChoice && (
    <Touchable hitSlop={8} onPress={() => report([])} style={styles.clearAll}>
      <CustomText style={styles.clearAllText}>Clear All</CustomText>
    </Touchable>
  )

  return (
    <>
      <Touchable
        aria-label="Filter"
        pressRetentionOffset={STICKY_RETENTION}
        onPress={() => sheet.current?.open()}
        style={[styles.button, isApplied && styles.applied]}
      >
        <Icon name="funnel-outline" size={20} color={isApplied ? theme.ZUVI_PURPLE : theme.NEAR_BLACK_60} />
        {isApplied && hasChoice && (
          <View style={styles.badge}>
            <CustomText style={styles.count}>{chosen.length}</CustomText>
          </View>
        )}
      </Touchable>
      <Sheet
        ref={sheet}
        label="Filter"
        headerAction={clearAll}
        height={670}
        radius={24}
        backgroundColor={theme.PRIMARY_BACKGROUND_COLOR}
        scroll={false}
        onCrossPress={hasChoice ? undefined : apply}
        // Dragged down with every tile unchosen, it must not leave a filter on that nothing shows.
        onClosed={() => isApplied && !hasChoice && report([])}
      >
        <ScrollView contentContainerStyle={styles.grid}>
          {categories.map((category) => (
            <CategoryTile
              key={category.name}
              category={category}
              isChosen={chosen.includes(category.name)}
              onPress={() => setChosen((names) => toggled(names, category.name))}
            />
          ))}
        </ScrollView>
        <View style={styles.foot}>
          <FormButton
            isPrimary
            title={hasChoice ? `Apply (${chosen.length})` : 'Apply'}
            disabled={!hasChoice}
            onPress={apply}
          />
        </View>
      </Sheet>
    </>
  )
}

const styles = StyleSheet.create({
  button: { ...centred, width: 44, height: 44, borderRadius: 12, backgroundColor: 'white' },
  applied: { borderWidth: 1, borderColor: theme.ZUVI_PURPLE },
  badge: {
    ...centred,
    position: 'absolute',
    top: -6,
    right: -6,
    width: 18,
    height: 18,
    borderRadius: 9,
    backgroundColor: theme.ZUVI_PURPLE,
  },
  count: { ...theme.textStyles.BODY_XS_STRONG, color: 'white' },
  clearAll: { justifyContent: 'center' },
  clearAllText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_PURPLE },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 10, paddingHorizontal: 20 },
  foot: { padding: 20, paddingTop: 12 },
})
