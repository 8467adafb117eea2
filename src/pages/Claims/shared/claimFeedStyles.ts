import { StyleSheet } from 'react-native'
import { centred } from '../../../theme/sharedStyles'
import { TASK_CARD_HEIGHT } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'

export const claimFeedStyles = StyleSheet.create({
  /** The title of a home section or of a list of offers. */
  listHeaderTitle: { ...theme.textStyles.BODY_MD_STRONG, color: '#000', marginRight: 5 },
  headerTitle: {
    fontFamily: theme.FONT_FAMILY_MEDIUM,
    fontSize: 18,
    lineHeight: 29,
    marginVertical: 6,
    textAlign: 'center',
  },
  emptyStateContainer: {
    ...centred,
    flexDirection: 'row',
    height: TASK_CARD_HEIGHT,
    padding: 25,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  xIconContainer: {
    ...centred,
    width: 40,
    height: 40,
    marginBottom: 12,
    borderRadius: 20,
    backgroundColor: theme.ZUVI_BLACK,
  },
  emojiLarge: { fontSize: 40 },
})
