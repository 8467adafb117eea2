import { Image, StyleSheet, View } from 'react-native'
import confetti from '../../assets/confettibackground.jpg'

/** Fills its parent, behind the siblings that follow it. The confetti keeps to the top, where no words are. */
export const ConfettiBackground = () => (
  <View aria-hidden style={styles.frame}>
    <Image source={confetti} resizeMode="cover" style={styles.picture} />
  </View>
)

const styles = StyleSheet.create({
  frame: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  picture: { width: '100%', height: 'auto', minHeight: '100%', aspectRatio: 390 / 844 },
})
