import { StyleSheet } from 'react-native'
import { centred } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'

export const CARD_HEIGHT = 70
/** How far each lower card shows under the one above it. */
export const CARD_PEEK = 6
export const STACK_HEIGHT = CARD_HEIGHT + 2 * CARD_PEEK
export const BUTTON_HEIGHT = 44

/** Shared by the cards and the empty deck, so that switching between them causes no layout shift. */
export const deckStyles = StyleSheet.create({
  table: { height: STACK_HEIGHT + BUTTON_HEIGHT + 34, padding: 12, justifyContent: 'space-between' },
  card: {
    height: CARD_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    paddingHorizontal: 20,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  badge: { ...centred, width: 42, height: 42, borderRadius: 21, backgroundColor: '#ECECEC' },
  emoji: { fontFamily: theme.FONT_FAMILY, fontSize: 20, lineHeight: 25 },
  words: { flex: 1, gap: 2 },
  title: { ...theme.textStyles.BODY_LG_STRONG, lineHeight: 22, color: theme.ZUVI_BLACK },
  detail: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  button: {
    ...centred,
    height: BUTTON_HEIGHT,
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: theme.ZUVI_BLACK,
  },
  buttonText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_INVERSE },
})
