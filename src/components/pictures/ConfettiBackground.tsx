import { Image, StyleSheet } from 'react-native'
import confetti from '../../assets/confettibackground.jpg'

/** Fills its parent, behind the siblings that follow it. */
export function ConfettiBackground() {
  return <Image aria-hidden source={confetti} resizeMode="cover" style={styles.picture} />
}

const styles = StyleSheet.create({
  picture: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%' },
})
