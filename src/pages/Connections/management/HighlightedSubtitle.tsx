import { StyleSheet } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { Highlighted } from '../components/HighlightedSubtitle'
import { splitAtRewards } from '../pointAmounts'

/** The centred sentence under the title of a linked source, with its rewards in the brand's colour. */
export function HighlightedSubtitle({ text }: { text: string }) {
  return (
    <CustomText style={styles.subtitle}>
      <Highlighted pieces={splitAtRewards(text)} />
    </CustomText>
  )
}

const styles = StyleSheet.create({
  subtitle: {
    ...theme.textStyles.BODY_MD,
    width: '80%',
    lineHeight: 18,
    color: theme.NEAR_BLACK_60,
    textAlign: 'center',
  },
})
