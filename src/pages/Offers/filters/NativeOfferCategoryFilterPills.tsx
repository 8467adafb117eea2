import { useRef, useState } from 'react'
import { ScrollView, StyleSheet } from 'react-native'
import { STICKY_RETENTION } from '../../../components/buttons/hitSlop'
import { Touchable } from '../../../components/buttons/Touchable'
import { Emoji } from '../../../components/icons/Emoji'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useAppSelector } from '../../../store/hooks'
import { theme } from '../../../theme/theme'
import { toggled } from '../../../utils/toggled'

/** One pill per category: the chosen ones first, in the order chosen. */
export function NativeOfferCategoryFilterPills({ onSelect }: { onSelect: (names: string[]) => void }) {
  const categories = useAppSelector((state) => state.offers.filterableGameCategories)
  const [chosen, setChosen] = useState<string[]>([])
  const row = useRef<ScrollView>(null)

  function toggle(name: string) {
    const names = toggled(chosen, name)
    onSelect(names)
    setChosen(names)
    row.current?.scrollTo({ x: 0, animated: true })
  }

  const place = (name: string) => (chosen.includes(name) ? chosen.indexOf(name) : chosen.length)
  const ordered = [...categories].sort((a, b) => place(a.name) - place(b.name))

  return (
    <ScrollView
      ref={row}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={styles.edgeToEdge}
      contentContainerStyle={styles.row}
    >
      {ordered.map(({ name, displayName, emoji }) => {
        const isChosen = chosen.includes(name)
        return (
          <Touchable
            key={name}
            role="checkbox"
            aria-label={displayName}
            aria-checked={isChosen}
            pressRetentionOffset={STICKY_RETENTION}
            onPress={() => toggle(name)}
            style={[styles.pill, isChosen && styles.chosen]}
          >
            <Emoji name={emoji} size={14} />
            <CustomText style={styles.text}>{displayName}</CustomText>
            {isChosen && <Icon name="close" size={18} color={theme.NEAR_BLACK_60} />}
          </Touchable>
        )
      })}
    </ScrollView>
  )
}

const styles = StyleSheet.create({
  edgeToEdge: { marginHorizontal: -20 },
  row: { gap: 6, paddingHorizontal: 20 },
  pill: {
    height: 34,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingHorizontal: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: 'rgba(14, 14, 14, 0.1)',
    backgroundColor: 'white',
  },
  chosen: { borderColor: theme.ZUVI_PURPLE },
  text: { ...theme.textStyles.BODY_MD, color: theme.ZUVI_BLACK },
})
