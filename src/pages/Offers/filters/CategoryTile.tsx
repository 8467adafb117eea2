import { StyleSheet } from 'react-native'
import type { OfferTag } from '../../../api/records/offers'
import { Touchable } from '../../../components/buttons/Touchable'
import { Picture } from '../../../components/pictures/Picture'
import type { PictureName } from '../../../components/pictures/pictures'
import { CustomText } from '../../../components/text/CustomText'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'

const CATEGORY_PICTURES = new Map<string, PictureName>([
  ['action', 'shield'],
  ['board', 'die'],
  ['card', 'cards'],
  ['casino', 'chip'],
  ['casual', 'balloon'],
  ['merge', 'diamond'],
  ['puzzle', 'puzzle'],
  ['role_playing', 'wizard'],
  ['solitaire', 'spade'],
  ['word', 'letters'],
])

type Props = { category: OfferTag; isChosen: boolean; onPress: () => void }

export function CategoryTile({ category: { name, displayName }, isChosen, onPress }: Props) {
  return (
    <Touchable
      role="checkbox"
      aria-checked={isChosen}
      onPress={onPress}
      style={[styles.tile, isChosen && styles.chosen]}
    >
      <Picture name={CATEGORY_PICTURES.get(name) ?? 'joypad'} size={80} style={styles.picture} />
      <CustomText style={[styles.name, isChosen && sharedStyles.link]}>{displayName}</CustomText>
    </Touchable>
  )
}

const styles = StyleSheet.create({
  tile: {
    width: '48.5%',
    height: 90,
    padding: 10,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    borderWidth: 2,
    borderColor: 'white',
    backgroundColor: 'white',
    overflow: 'hidden',
  },
  chosen: { borderColor: theme.ZUVI_PURPLE },
  picture: { position: 'absolute', right: -10, bottom: -16 },
  name: { ...theme.textStyles.BODY_LG, color: theme.ZUVI_BLACK },
})
