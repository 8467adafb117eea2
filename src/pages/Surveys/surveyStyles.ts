import { StyleSheet } from 'react-native'
import { centred } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'

const medium = { fontFamily: theme.FONT_FAMILY_MEDIUM }
const centredLine = {
  ...medium,
  lineHeight: 20,
  textAlign: 'center',
  marginHorizontal: 25,
  marginVertical: 12,
} as const

export const surveyStyles = StyleSheet.create({
  centerContainer: { flex: 1, ...centred },
  loadingScreenContainer: { flex: 1, ...centred, marginBottom: '20%', backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
  /** The content of a page that a partner's own view fills. */
  contentContainer: { padding: 0 },
  title: { ...medium, fontSize: 24, lineHeight: 29, color: theme.ZUVI_BLACK, textAlign: 'center' },
  subTitle: { ...centredLine, fontSize: 14, color: theme.DARK_GREY },
  pointsAvailableText: { ...centredLine, fontSize: 16, color: theme.ZUVI_PURPLE },
  pointsContainer: {
    ...centred,
    width: 118,
    height: 118,
    borderRadius: 60,
    backgroundColor: theme.ZUVI_PURPLE,
  },
  amountText: { ...medium, color: 'white', fontSize: 45, lineHeight: 60 },
  ptsText: { ...medium, color: 'white', fontSize: 18, marginTop: -8 },
  textArea: {
    alignSelf: 'stretch',
    height: 150,
    padding: 10,
    paddingTop: 15,
    marginBottom: 30,
    borderWidth: 1,
    borderColor: '#E3E3E3',
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: 'white',
    color: theme.ZUVI_BLACK,
    fontFamily: theme.FONT_FAMILY,
    outlineColor: theme.colors.BORDER_BRAND,
    textAlignVertical: 'top',
  },
})
