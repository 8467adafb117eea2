import { StyleSheet } from 'react-native'
import { os } from '../utils/platform'
import { centred } from './sharedStyles'
import { theme } from './theme'

export const TASK_CARD_HEIGHT = 90

const medium = { fontFamily: theme.FONT_FAMILY_MEDIUM }
const details = { fontSize: 12, color: 'white', fontFamily: theme.FONT_FAMILY, marginRight: 3, marginTop: 3 }
const claimDetails = { ...details, color: theme.colors.TEXT_SECONDARY, marginTop: 4 }

/** The task card's rows and texts. Cards that must line up with it build on the same. */
export const taskItemStyles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    height: TASK_CARD_HEIGHT,
    padding: 20,
    paddingLeft: 0,
    justifyContent: 'space-between',
    alignItems: 'center',
  },
  pointsAndDescContainer: { flexDirection: 'row', height: '100%' },
  pointsContainer: { width: 60, marginHorizontal: 5, flexDirection: 'column', ...centred },
  androidPointsContainer: { width: 80, flexDirection: 'column', ...centred },
  descriptionContainer: { flexDirection: 'column', height: '100%', justifyContent: 'center' },

  taskPoints: { ...medium, color: 'white', fontSize: 28 },
  taskPointsText: { ...medium, color: 'white', fontSize: 9 },
  taskDescription: { ...medium, color: 'white', fontSize: 16, marginTop: 3 },
  taskDetails: details,
  androidTaskDetails: { ...details, minHeight: 25 },

  claimBtn: {
    height: 40,
    width: 98,
    backgroundColor: theme.ZUVI_BLACK,
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    ...centred,
  },
  taskBtnText: { ...medium, color: 'white', fontSize: 13, textAlign: 'center' },
  activatedBtn: {
    height: 40,
    width: 126,
    backgroundColor: 'transparent',
    borderRadius: 12,
    flexDirection: 'row',
    ...centred,
    borderWidth: 1.5,
    borderColor: theme.ZUVI_BLACK,
  },
  activatedBtnText: {
    ...medium,
    color: theme.ZUVI_BLACK,
    fontSize: 13,
    lineHeight: 25,
    marginLeft: 7,
    marginTop: 2,
    textAlign: 'center',
  },

  claimText: { ...medium, color: 'white', fontSize: 14 },
  claimPoints: { ...medium, color: theme.ZUVI_PURPLE, fontSize: 28 },
  claimPointsSmall: { ...medium, color: theme.ZUVI_PURPLE, fontSize: 18 },
  claimPointsText: { ...medium, color: theme.ZUVI_PURPLE, fontSize: 9 },
  claimDescription: { ...medium, width: 130, color: theme.ZUVI_BLACK, fontSize: 16, marginTop: 3 },
  claimDetails,
  moreTaskDetails: claimDetails,
  claimDetailsImageWrapper: { flexDirection: 'row', marginTop: 4, justifyContent: 'flex-start' },
  tinyRetailerImage: { width: 16, height: 16 },
})

export const pointsColumn = os === 'android' ? taskItemStyles.androidPointsContainer : taskItemStyles.pointsContainer
