import { StyleSheet } from 'react-native'
import { theme } from '../../theme/theme'
import { CustomText } from '../text/CustomText'
import { Disc } from './Disc'

/** The number above one page of illustrated instructions. */
export function StepNumber({ number }: { number: number }) {
  return (
    <Disc size={56}>
      <CustomText style={styles.number}>{number}</CustomText>
    </Disc>
  )
}

const styles = StyleSheet.create({ number: { ...theme.textStyles.HEADING_MD, color: theme.ZUVI_PURPLE } })
