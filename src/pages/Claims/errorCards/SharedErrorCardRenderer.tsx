import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { centred } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'

type Props = {
  title: string | undefined
  description: string
  rightIconElement: ReactNode
  /** Without it, only the deck's button triggers the card's action. */
  onPress?: () => void
}

/** The deck card for a broken link. */
export function SharedErrorCardRenderer({ title = '', description, rightIconElement, onPress }: Props) {
  const Frame = onPress ? Touchable : View
  return (
    <Frame onPress={onPress} activeOpacity={onPress && 0.9} style={styles.card}>
      <View aria-hidden style={styles.mark}>
        <CustomText style={styles.markText}>!</CustomText>
      </View>
      <View style={styles.words}>
        <CustomText numberOfLines={1} style={styles.title}>
          {title}
        </CustomText>
        <CustomText numberOfLines={1} style={styles.description}>
          {description}
        </CustomText>
      </View>
      <View style={styles.icons}>{rightIconElement}</View>
    </Frame>
  )
}

const styles = StyleSheet.create({
  card: {
    height: 70,
    width: '100%',
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingLeft: 20,
    paddingRight: 18,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    borderWidth: 1,
    borderColor: theme.colors.BORDER_DANGER,
    backgroundColor: 'white',
  },
  mark: { ...centred, width: 40, height: 40, borderRadius: 20, backgroundColor: '#FDF2F2' },
  markText: { ...theme.textStyles.HEADING_SM, color: theme.colors.ICON_DANGER },
  words: { flex: 1, height: 40, justifyContent: 'space-between' },
  title: { ...theme.textStyles.BODY_LG_STRONG, lineHeight: 22, color: theme.colors.TEXT_PRIMARY },
  description: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_DANGER },
  icons: { ...centred, minWidth: 40, height: 40 },
})
