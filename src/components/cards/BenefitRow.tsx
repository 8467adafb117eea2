import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { EmojiDisc } from '../pictures/EmojiDisc'
import { CustomText } from '../text/CustomText'
import { MarkedText } from '../text/MarkedText'

type Props = {
  /** An emoji, which gets a disc, or an element. */
  icon: ReactNode
  /** Rendered by `MarkedText`. */
  text: string
  /** Without a box of its own, for use inside a card. */
  isBare?: boolean
}

/** One thing that linking a source earns. */
export function BenefitRow({ icon, text, isBare }: Props) {
  return (
    <View style={[styles.row, !isBare && styles.box]}>
      {typeof icon === 'string' ? <EmojiDisc emoji={icon} /> : icon}
      <CustomText style={styles.text}>
        <MarkedText text={text} />
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    gap: semanticSpacing.SPACER_3,
  },
  box: {
    padding: semanticSpacing.SPACER_3,
    backgroundColor: theme.colors.BG_ELEVATED,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
  },
  text: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
