import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Gradient } from '../../../components/gradients/Gradient'
import { Slider } from '../../../components/inputs/Slider'
import { CustomText } from '../../../components/text/CustomText'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { USUAL_PRICE } from '../premiumRules'
import { PREMIUM_GRADIENT, premiumStyles } from '../premiumStyles'
import { Badge } from './Badge'

const TILES = [4.99, USUAL_PRICE, 6.99]
const MOST_PEOPLE = `Most people pick $${USUAL_PRICE}/mo`

type Props = { price: number; onChange: (price: number) => void }

export function PricePicker({ price, onChange }: Props) {
  const [isCustom, setCustom] = useState(false)
  return (
    <Gradient {...PREMIUM_GRADIENT} style={styles.card}>
      <View style={[premiumStyles.row, styles.header]}>
        <View>
          <CustomText style={styles.heading}>Pick what you think is fair</CustomText>
          <CustomText style={styles.subheading}>{MOST_PEOPLE}</CustomText>
        </View>
        <View style={styles.trial}>
          <CustomText style={styles.heading}>14-Day</CustomText>
          <CustomText style={styles.subheading}>Free Trial</CustomText>
        </View>
      </View>
      {isCustom ? (
        <View style={styles.body}>
          <View style={styles.centre}>
            <Badge text={MOST_PEOPLE} />
          </View>
          <CustomText style={styles.customPrice}>${price}/mo</CustomText>
          <Slider
            label="Price per month"
            min={3.99}
            max={9.99}
            step={1}
            value={price}
            onChange={(value) => onChange(Math.round(value * 100) / 100)}
          />
        </View>
      ) : (
        <View style={styles.body}>
          <View role="radiogroup" style={styles.tiles}>
            {TILES.map((tile) => (
              <Tile key={tile} price={tile} isSelected={tile === price} onPress={() => onChange(tile)} />
            ))}
          </View>
          <Touchable onPress={() => setCustom(true)} style={styles.custom}>
            <CustomText style={styles.customText}>Choose a custom amount</CustomText>
          </Touchable>
        </View>
      )}
    </Gradient>
  )
}

function Tile({ price, isSelected, onPress }: { price: number; isSelected: boolean; onPress: () => void }) {
  return (
    <Touchable
      role="radio"
      aria-checked={isSelected}
      onPress={onPress}
      style={[styles.tile, isSelected && styles.selected]}
    >
      <CustomText style={[styles.tilePrice, isSelected && styles.inverse]}>${price}</CustomText>
      <CustomText style={[premiumStyles.note, isSelected && styles.inverse]}>/month</CustomText>
    </Touchable>
  )
}

const { SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing
const { colors, textStyles } = theme

const styles = StyleSheet.create({
  card: { padding: 2, borderRadius: semanticRadius.RADIUS_LARGE },
  header: { padding: SPACER_4 },
  trial: { alignItems: 'flex-end' },
  heading: { ...textStyles.BODY_MD_STRONG, color: colors.TEXT_INVERSE },
  subheading: { ...textStyles.BODY_SM, color: colors.TEXT_INVERSE },
  body: {
    height: 156,
    justifyContent: 'center',
    paddingHorizontal: SPACER_4,
    paddingTop: SPACER_3,
    gap: SPACER_2,
    borderRadius: semanticRadius.RADIUS_LARGE - 2,
    backgroundColor: colors.BG_ELEVATED,
  },
  centre: { alignItems: 'center' },
  customPrice: { ...textStyles.HEADING_LG, color: colors.TEXT_BRAND, textAlign: 'center' },
  tiles: { flexDirection: 'row', gap: SPACER_2 },
  tile: {
    flex: 1,
    alignItems: 'center',
    paddingVertical: SPACER_4,
    borderRadius: semanticRadius.RADIUS_MEDIUM,
    backgroundColor: colors.PURPLE_100,
  },
  selected: { backgroundColor: theme.ZUVI_PURPLE },
  tilePrice: { ...textStyles.HEADING_SM, color: colors.TEXT_PRIMARY },
  inverse: { color: colors.TEXT_INVERSE },
  custom: { alignSelf: 'center', padding: SPACER_3 },
  customText: { ...textStyles.BODY_MD_STRONG, color: colors.TEXT_BRAND },
})
