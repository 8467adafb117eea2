import { StyleSheet } from 'react-native'
import type { NativeOffer } from '../../../../api/records/offers'
import { Touchable } from '../../../../components/buttons/Touchable'
import { CustomText } from '../../../../components/text/CustomText'
import { PurpleText } from '../../../../components/text/PurpleText'
import { useOnePress } from '../../../../hooks/useOnePress'
import { theme } from '../../../../theme/theme'
import { groupedPoints } from '../../../../utils/points'
import { GameSource } from '../../../Offers/shared/gameSource'
import { openLinkInDeviceBrowser } from '../../../Offers/shared/openLinkInDeviceBrowser'
import { CardDivider, CardHeadingText, CardText } from './ClaimSuccessFrame'

export function NextGoal({ offer, name, points }: { offer: NativeOffer; name: string; points: number }) {
  const press = useOnePress()
  return (
    <>
      <CardHeadingText>Next Up: {name}</CardHeadingText>
      <CardText>
        Hit the next goal to earn <PurpleText>{groupedPoints(points)} pts</PurpleText>
      </CardText>
      <Touchable onPress={press(() => openLinkInDeviceBrowser(offer, GameSource.ClaimFeed))} style={styles.button}>
        <CustomText style={styles.label}>Keep Playing</CustomText>
      </Touchable>
      <CardDivider />
    </>
  )
}

const styles = StyleSheet.create({
  button: {
    height: 40,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: theme.ZUVI_BLACK,
  },
  label: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_INVERSE },
})
