import { useEffect, useState, type ReactNode } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { inBrowser } from '../../../utils/platform'

type Props = { title: string; isOpen?: boolean; onPress: () => void; children: ReactNode }

/** Its parent decides whether it is open. Only the chevron animates. */
export function CollapsibleSection({ title, isOpen = false, onPress, children }: Props) {
  const [turn] = useState(() => new Animated.Value(Number(isOpen)))
  useEffect(() => {
    Animated.timing(turn, {
      toValue: Number(isOpen),
      duration: 400,
      easing: Easing.out(Easing.ease),
      useNativeDriver: !inBrowser,
    }).start()
  }, [turn, isOpen])
  const rotate = turn.interpolate({ inputRange: [0, 1], outputRange: ['0deg', '180deg'] })

  return (
    <View style={styles.section}>
      <Touchable aria-expanded={isOpen} activeOpacity={1} hitSlop={6} onPress={onPress} style={styles.titleRow}>
        <CustomText style={styles.title}>{title}</CustomText>
        <Animated.View style={{ transform: [{ rotate }] }}>
          <Icon name="chevron-down" size={16} />
        </Animated.View>
      </Touchable>
      {isOpen && children}
    </View>
  )
}

const styles = StyleSheet.create({
  section: { gap: 4 },
  titleRow: { minHeight: 24, flexDirection: 'row', alignItems: 'center', gap: 8 },
  title: { ...theme.textStyles.BODY_SM, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
