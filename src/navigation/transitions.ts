import type { StackNavigationOptions } from '@react-navigation/stack'
import { inBrowser, os } from '../utils/platform'

const isCalm = inBrowser && matchMedia('(prefers-reduced-motion: reduce)').matches

/** The iOS slide, on both phones. */
export const SLIDE_FROM_RIGHT: StackNavigationOptions = { animation: isCalm ? 'none' : 'slide_from_right' }

/** A phone has a transition of its own. In a browser, pages would appear without one. */
export const DEFAULT_TRANSITION = inBrowser ? SLIDE_FROM_RIGHT : {}

export const NO_ANIMATION: StackNavigationOptions = { animation: 'none' }

export const ANIMATION_ON_IOS_ONLY = os === 'ios' ? {} : NO_ANIMATION

/** For a stack inside the sidebar's navigator, which takes all other swipes from the left 32 points to open itself. */
export const SWIPE_BACK_OVER_SIDEBAR: StackNavigationOptions = { gestureResponseDistance: 32 }

export const GESTURES_OFF: StackNavigationOptions = { gestureEnabled: false }

/** Only the new card moves: the one beneath stays still and undimmed. */
export const slideInFromRight = (): StackNavigationOptions => ({
  gestureDirection: 'horizontal',
  cardStyleInterpolator: ({ current, layouts }) => ({
    cardStyle: {
      transform: [
        { translateX: current.progress.interpolate({ inputRange: [0, 1], outputRange: [layouts.screen.width, 0] }) },
      ],
    },
  }),
})
