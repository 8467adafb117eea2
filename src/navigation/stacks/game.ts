import type { NavigatorScreenParams } from '@react-navigation/native'
import type { GameName } from '../../api/records/games'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF, NO_ANIMATION, SLIDE_FROM_RIGHT } from '../transitions'

type GameRoutes = {
  GameContainer: { game: GameName }
  ZuviGameOver: { gameName: GameName; isWin: boolean }
  ZuviPlayAgain: { gameName: GameName; isWin: boolean }
  ZuviGameVideoSuccess: { gameName: GameName }
}

const routes: RouteTable<GameRoutes> = {
  GameContainer: { screen: placeholder, needsParams: true },
  ZuviGameOver: { screen: placeholder, needsParams: true },
  ZuviPlayAgain: { screen: placeholder, needsParams: true, options: NO_ANIMATION },
  ZuviGameVideoSuccess: { screen: placeholder, needsParams: true, options: NO_ANIMATION },
}

const GameNavigator = makeStack(routes, { ...GESTURES_OFF, ...SLIDE_FROM_RIGHT })

type GameMain = {
  GameNavigator: NavigatorScreenParams<GameRoutes> | undefined
}

export const gameMain: RouteTable<GameMain> = {
  GameNavigator: { screen: GameNavigator },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends GameRoutes, GameMain {}
  }
}
