import { StyleSheet } from 'react-native'
import { theme } from '../../../theme/theme'

export const BANNER_HEIGHT = 93

/** What the offer cards, their buttons and their skeletons share. */
export const cardStyles = StyleSheet.create({
  button: {
    height: 42,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: theme.ZUVI_BLACK,
  },
  buttonText: { ...theme.textStyles.BODY_MD_STRONG, color: 'white' },
  name: { ...theme.textStyles.BODY_LG_STRONG, color: theme.ZUVI_BLACK },
  points: { ...theme.textStyles.BODY_LG_STRONG, color: theme.ZUVI_PURPLE },
  struck: { color: '#8252E0', textDecorationLine: 'line-through' },
  bigCard: { borderRadius: theme.CONTAINER_BORDER_RADIUS, backgroundColor: 'white', overflow: 'hidden' },
  panel: {
    height: 146,
    justifyContent: 'space-between',
    paddingHorizontal: 18,
    paddingVertical: 17,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  noteBox: {
    padding: 10,
    borderRadius: 12,
    borderWidth: 1,
    borderColor: theme.colors.BORDER_SURFACE,
    backgroundColor: theme.colors.PURPLE_100,
  },
  note: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  panelOverBanner: { marginTop: -14 },
})
