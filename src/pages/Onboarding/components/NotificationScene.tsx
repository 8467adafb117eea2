import { StyleSheet, View } from 'react-native'
import { Gradient } from '../../../components/gradients/Gradient'
import { GradientFader } from '../../../components/gradients/GradientFader'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

const BANNER = ['#DCD2BB', '#8A60F0', '#8D63EF', '#FFE4D2'] as const
const ROW_OPACITIES = [0.3, 0.5, 0.7, 0.85, 1]
const PAGE = theme.PRIMARY_BACKGROUND_COLOR

/** A phone full of notifications, with ours in front. It fills what room the page has left. */
export function NotificationScene({ message }: { message: string }) {
  return (
    <View aria-hidden style={styles.stage}>
      <View style={styles.phone}>
        {ROW_OPACITIES.map((opacity) => (
          <View key={opacity} style={[styles.row, { opacity }]}>
            <View style={styles.rowIcon} />
            <View style={styles.rowText} />
          </View>
        ))}
      </View>
      <GradientFader height={90} colors={[`${PAGE}00`, PAGE]} gradientEnd={{ x: 0.5, y: 0.95 }} />
      <Gradient colors={BANNER} locations={[0, 0.2, 0.8, 1]} angle={theme.GRADIENT_ANGLE} style={styles.banner}>
        <Picture name="squareLogo" size={44} />
        <View style={styles.words}>
          <CustomText style={styles.sender}>Zuvi</CustomText>
          <CustomText style={styles.message}>{message}</CustomText>
        </View>
      </Gradient>
    </View>
  )
}

const { SPACER_3, SPACER_4, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  stage: {
    flex: 1,
    minHeight: 150,
    maxHeight: 400,
    marginTop: SPACER_6,
    alignSelf: 'stretch',
    alignItems: 'center',
    justifyContent: 'center',
    overflow: 'hidden',
  },
  phone: {
    position: 'absolute',
    top: 0,
    width: 260,
    height: 438,
    padding: SPACER_4,
    paddingTop: SPACER_6,
    gap: SPACER_3,
    borderRadius: 24,
    backgroundColor: theme.ZUVI_VIOLET,
  },
  row: {
    height: 60,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: SPACER_3,
    gap: SPACER_3,
    borderRadius: 14,
    backgroundColor: 'white',
  },
  rowIcon: { width: 32, height: 32, borderRadius: 8, backgroundColor: theme.colors.PURPLE_200 },
  rowText: { width: '55%', height: 8, borderRadius: 4, backgroundColor: theme.colors.PURPLE_200 },
  banner: {
    width: '100%',
    maxWidth: 335,
    flexDirection: 'row',
    alignItems: 'center',
    padding: SPACER_4,
    gap: SPACER_3,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
  },
  words: { flex: 1 },
  sender: { ...theme.textStyles.BODY_MD_STRONG, color: 'white' },
  message: { ...theme.textStyles.BODY_MD, color: 'white' },
})
