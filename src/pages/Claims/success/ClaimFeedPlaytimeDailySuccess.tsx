import { GameSource } from '../../Offers/shared/gameSource'
import { NativeOffersTaskItem } from '../../Offers/shared/NativeOffersTaskItem'
import { CardText, ClaimSuccessFrame } from './components/ClaimSuccessFrame'
import { WallTiles } from './components/WallTiles'
import { withClaimedTask } from './withClaimedTask'

const APPS = {
  picture: 'check',
  verb: 'using',
  invitation: 'Earn even more rewards with our recommended games!',
} as const
const GAMES = {
  picture: 'joypadGold',
  verb: 'playing',
  invitation: "Here are some other games we think you'll like!",
} as const

const REMINDER = '\n Check back every day to continue getting app rewards!'

/** After the day's last reward for time spent in games or apps. */
export const ClaimFeedPlaytimeDailySuccess = withClaimedTask(function PlaytimeDailySuccess({ task }) {
  const { picture, verb, invitation } = task.type === 'android_apps_usage_daily' ? APPS : GAMES
  return (
    <ClaimSuccessFrame
      picture={picture}
      sentence={['You claimed ', task.amount, ` for ${verb} ${task.description}.${REMINDER}`]}
    >
      <CardText>{invitation}</CardText>
      <NativeOffersTaskItem type="games" maxItemCap={2} source={GameSource.PlaytimeDaily} />
      <WallTiles />
    </ClaimSuccessFrame>
  )
})
