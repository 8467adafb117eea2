import { useEffect, useState, type ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import type { GameName } from '../../../api/records/games'
import { CustomText } from '../../../components/text/CustomText'
import { MarkedText } from '../../../components/text/MarkedText'
import { useAfter } from '../../../hooks/useAfter'
import { theme } from '../../../theme/theme'
import { inBrowser } from '../../../utils/platform'
import { GameIcon } from '../GameIcon'
import { GamePage } from '../GamePage'

type Props = {
  gameName: GameName
  /** In both texts, square brackets mark what is emphasised. */
  title: string
  subtitle: string
  /** The buttons. They appear after a moment, so that a last tap in the game presses none. */
  children: ReactNode
}

export function ResultPage({ gameName, title, subtitle, children }: Props) {
  const showsButtons = useAfter(500)
  const [opacity] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (showsButtons) Animated.timing(opacity, { toValue: 1, duration: 300, useNativeDriver: !inBrowser }).start()
  }, [showsButtons, opacity])

  const footer = <Animated.View style={[styles.buttons, { opacity }]}>{showsButtons && children}</Animated.View>
  return (
    <GamePage footer={footer} contentStyle={styles.content}>
      <View style={styles.icon}>
        <GameIcon game={gameName} size={80} radius={18} />
      </View>
      <View style={styles.panel}>
        <CustomText role="heading" style={styles.title}>
          <MarkedText text={title} markStyle={styles.strong} />
        </CustomText>
        <CustomText style={styles.subtitle}>
          <MarkedText text={subtitle} markStyle={styles.strong} />
        </CustomText>
      </View>
    </GamePage>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', paddingTop: 60 },
  icon: {
    zIndex: 1,
    marginBottom: -43,
    padding: 3,
    borderRadius: 21,
    backgroundColor: 'white',
    boxShadow: '0 8px 20px rgba(29, 0, 79, 0.45)',
  },
  panel: {
    alignSelf: 'stretch',
    gap: 8,
    paddingTop: 66,
    paddingBottom: 32,
    paddingHorizontal: 16,
    borderRadius: 24,
    backgroundColor: 'rgba(0, 0, 0, 0.3)',
  },
  title: { ...theme.textStyles.HEADING_LG, fontFamily: theme.FONT_FAMILY, color: 'white', textAlign: 'center' },
  subtitle: { ...theme.textStyles.BODY_LG, color: 'white', textAlign: 'center' },
  strong: { fontFamily: theme.FONT_FAMILY_MEDIUM },
  // Room for two buttons, so that the panel does not move when they appear.
  buttons: { height: 2 * theme.PRIMARY_BUTTON_HEIGHT + 24, justifyContent: 'flex-end', gap: 4 },
})
