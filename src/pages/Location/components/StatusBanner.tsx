import { StyleSheet, View } from 'react-native'
import { Gradient } from '../../../components/gradients/Gradient'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

export function StatusBanner({ isActive }: { isActive: boolean }) {
  const content = (
    <>
      <CustomText style={styles.text}>
        {isActive ? 'Location Rewards are Active!' : 'Location Rewards need fixing!'}
      </CustomText>
      <Icon name="checkmark-circle" color="white" />
    </>
  )
  if (!isActive) return <View style={[styles.banner, styles.broken]}>{content}</View>
  return (
    <Gradient colors={theme.GRADIENT_COLOR} angle={theme.GRADIENT_ANGLE} style={styles.banner}>
      {content}
    </Gradient>
  )
}

const styles = StyleSheet.create({
  banner: {
    flexDirection: 'row',
    alignItems: 'center',
    padding: semanticSpacing.SPACER_5,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
  },
  broken: { borderRadius: 8, backgroundColor: theme.ERROR_COLOR },
  text: { ...theme.textStyles.BODY_LG_STRONG, flex: 1, color: 'white' },
})
