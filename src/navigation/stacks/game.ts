/*
 * Registers the daily game and the pages that follow it as a nested stack under `GameNavigator`.
 * The stack sets shared options for its pages, and two of the end pages add their own to appear
 * without an animation.
 */
import type { NavigatorScreenParams } from '@react-navigation/native'
import type { GameName } from '../../api/records/games'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF, NO_ANIMATION, SLIDE_FROM_RIGHT } from '../transitions'

type GameRoutes = {
  GameContainer: { game: GameName }
  /**
   * The key is `gameName` here but `game` on the container, so the container's params cannot be
   * passed on unchanged.
   */
  ZuviGameOver: { gameName: GameName; isWin: boolean }
  ZuviPlayAgain: { gameName: GameName; isWin: boolean }
  ZuviGameVideoSuccess: { gameName: GameName }
}

const routes: RouteTable<GameRoutes> = {
  GameContainer: {
    screen: page(() => import('../../pages/DailyGame/GameContainer'), 'GameContainer'),
    needsParams: true,
  },
  ZuviGameOver: {
    screen: page(() => import('../../pages/DailyGame/end/ZuviGameOver'), 'ZuviGameOver'),
    needsParams: true,
  },
  ZuviPlayAgain: {
    screen: page(() => import('../../pages/DailyGame/end/ZuviPlayAgain'), 'ZuviPlayAgain'),
    needsParams: true,
    options: NO_ANIMATION,
  },
  ZuviGameVideoSuccess: {
    screen: page(() => import('../../pages/DailyGame/end/ZuviGameVideoSuccess'), 'ZuviGameVideoSuccess'),
    needsParams: true,
    options: NO_ANIMATION,
  },
}

/**
 * Stack-wide defaults. If both objects set the same key, the later spread wins; a screen's own
 * options, such as `NO_ANIMATION`, override the defaults in React Navigation.
 */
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
