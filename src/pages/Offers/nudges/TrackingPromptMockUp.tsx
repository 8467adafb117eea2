import { StyleSheet, View } from 'react-native'
import type { NativeOffer } from '../../../api/records/offers'
import { GradientFader } from '../../../components/gradients/GradientFader'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { Picture } from '../../../components/pictures/Picture'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

/** A drawn phone with the game's tracking prompt, and a hand on "Allow". Nothing in it can be pressed. */
export function TrackingPromptMockUp({ offer: { name, displayDetails } }: { offer: NativeOffer }) {
  const { backgroundImageUrl } = displayDetails
  return (
    <View aria-hidden style={styles.phone}>
      {!!backgroundImageUrl?.image && (
        <View style={styles.banner}>
          <RemoteImage uri={getImageUrlForDevice(backgroundImageUrl)} width="100%" height={138} style={styles.faint} />
          <GradientFader height={60} gradientEnd={{ x: 0.5, y: 1 }} />
        </View>
      )}
      <View style={styles.prompt}>
        <CustomText style={styles.question}>
          {`Allow "${name}" to track your activity across other companies' apps and websites?`}
        </CustomText>
        <CustomText style={styles.reason}>We use your data to acquire relevant users via advertising.</CustomText>
        <CustomText style={styles.choice}>Ask App Not to Track</CustomText>
        <View>
          <CustomText style={styles.choice}>Allow</CustomText>
          <View style={[StyleSheet.absoluteFill, styles.highlight]} />
          <Picture name="pointer" size={64} tilt={-36} floats style={styles.hand} />
        </View>
      </View>
    </View>
  )
}

const { colors } = theme
/** In the system's font, as the prompt itself. */
const centredText = { color: colors.TEXT_PRIMARY, textAlign: 'center' } as const

const styles = StyleSheet.create({
  phone: {
    width: 250,
    height: 500,
    borderWidth: 10,
    borderRadius: 50,
    borderColor: theme.ZUVI_DARK_PURPLE,
    backgroundColor: 'white',
  },
  banner: { borderTopLeftRadius: 40, borderTopRightRadius: 40, overflow: 'hidden' },
  faint: { opacity: 0.5 },
  prompt: {
    position: 'absolute',
    top: 100,
    left: '15%',
    width: '70%',
    borderRadius: 8,
    borderWidth: 1,
    borderColor: colors.GRAY_100,
    backgroundColor: 'white',
  },
  question: { ...centredText, fontWeight: 600, fontSize: 10, padding: 10, paddingBottom: 4 },
  reason: { ...centredText, fontSize: 8, paddingHorizontal: 10, paddingBottom: 10 },
  choice: {
    ...centredText,
    fontSize: 11,
    paddingVertical: 8,
    borderTopWidth: 1,
    borderColor: colors.GRAY_100,
    color: '#007AFF',
  },
  highlight: { borderWidth: 2, borderRadius: 8, borderColor: theme.ZUVI_PURPLE },
  hand: { position: 'absolute', right: -40, top: 4 },
})
