import { StyleSheet } from 'react-native'
import { theme } from './theme'

/** Centres a view's children. Spread it into a style. */
export const centred = { alignItems: 'center', justifyContent: 'center' } as const

const medium = { fontFamily: theme.FONT_FAMILY_MEDIUM }
const fullWidthButton = { borderRadius: theme.BUTTON_BORDER_RADIUS, height: theme.PRIMARY_BUTTON_HEIGHT }
const inputRow = {
  height: 60,
  backgroundColor: 'white',
  borderRadius: theme.BUTTON_BORDER_RADIUS,
  flexDirection: 'row',
  alignItems: 'center',
  paddingHorizontal: 15,
  paddingVertical: 20,
  borderWidth: 1,
  borderColor: theme.BORDER_COLOR_GREY,
} as const

export const sharedStyles = StyleSheet.create({
  container: { flex: 1, flexDirection: 'column', padding: 20, backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
  headerContainer: { flexDirection: 'row', justifyContent: 'space-between', alignItems: 'center', marginTop: '10%' },
  headerText: { ...medium, fontSize: 24, lineHeight: 33, letterSpacing: 0.5, marginBottom: 10 },
  subText: { fontSize: 14, fontFamily: theme.FONT_FAMILY, marginBottom: 20 },
  setupStepText: { ...medium, marginVertical: '7%', fontSize: 24, textAlign: 'center', letterSpacing: 0.5 },

  messageText: { ...medium, color: theme.MEDIUM_GREY },
  purpleMessageText: { ...medium, color: theme.ZUVI_PURPLE, opacity: 0.6 },
  errorText: { color: theme.colors.TEXT_DANGER, fontFamily: theme.FONT_FAMILY },
  errorTextContainer: { marginTop: 10 },
  iconMessageContainer: { flexDirection: 'row', alignItems: 'center', marginTop: 20 },

  buttonContainer: { marginTop: 'auto', marginBottom: 10 },
  primaryButton: { ...fullWidthButton, backgroundColor: theme.ZUVI_BLACK },
  button: { ...fullWidthButton, backgroundColor: theme.ZUVI_BLACK, marginVertical: 5 },
  primaryTitle: { ...medium, fontSize: 16, color: 'white' },
  outlineButton: {
    ...fullWidthButton,
    marginVertical: 5,
    backgroundColor: 'white',
    borderWidth: 2.5,
    borderColor: theme.ZUVI_BLACK,
  },
  outlineTitle: { ...medium, fontSize: 16, color: theme.ZUVI_BLACK },
  disabledTitle: { ...medium, fontSize: 16, color: '#5E5390' },
  disabledButton: { ...fullWidthButton, backgroundColor: theme.ZUVI_VIOLET },
  textButton: { ...medium, fontSize: 16, color: theme.colors.TEXT_SECONDARY },
  link: { ...medium, color: theme.ZUVI_PURPLE },

  inputContainer: inputRow,
  firstInputContainer: {
    ...inputRow,
    paddingHorizontal: 10,
    borderBottomWidth: 0,
    borderBottomLeftRadius: 0,
    borderBottomRightRadius: 0,
  },
  lastInputContainer: { ...inputRow, paddingHorizontal: 10, borderTopLeftRadius: 0, borderTopRightRadius: 0 },
  inputTextField: {
    fontFamily: theme.FONT_FAMILY,
    marginLeft: 'auto',
    color: theme.ZUVI_BLACK,
    height: 60,
    textAlign: 'right',
    width: '100%',
  },
  inputLabel: { ...medium, position: 'absolute', left: 15, marginRight: 10 },

  closeBtn: { position: 'absolute', left: 20, top: 50, zIndex: 1, flexDirection: 'column', alignItems: 'flex-start' },
  ellipseIconContainer: {
    width: 52,
    height: 52,
    backgroundColor: theme.ZUVI_BLACK,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
  },
  sectionDivider: { height: 1, backgroundColor: theme.ZUVI_VIOLET },
})
