import type { PayloadAction, Reducer } from '@reduxjs/toolkit'
import type { LocationVideoReward } from '../../api/records/stored'
import type { TodayVideo, VideoDailyStreak } from '../../api/records/videos'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { getDailyStreak } from './videoOperations'
import { todaysLocationRewards, utcDayOf } from './videoRules'

export type VideoState = {
  /** The server's list, and the videos watched since it came. */
  todayVideos: TodayVideo[]
  /** All that this phone has counted: tells whether an answer is older than a video, also under a wrong clock. */
  videosCounted?: number
  locationVideoRewards: LocationVideoReward[]
  streak: { daily: VideoDailyStreak }
  isFetchingDailyStreak: boolean
  /** The UTC day of the last streak answer. */
  streakFetchedOn?: number
  /** The last UTC day on which the fallback reward was paid or finally refused. */
  fallbackUsedOn?: number
  /** When the play of the daily game expires that a video has earned, unless it is finished before. */
  bonusPlayUntil?: number
}

const initialState = (): VideoState => ({
  todayVideos: [],
  locationVideoRewards: [],
  streak: {
    daily: {
      dailyStreak: 0,
      day: 0,
      activeToday: false,
      forecast: [],
      totalEarnings: 0,
      expiresAt: new Date().toISOString(),
    },
  },
  isFetchingDailyStreak: false,
})

const section = createSection({
  name: 'video',
  initialState,
  reducers: {
    addVideo(state, { payload: { provider } }: PayloadAction<Pick<TodayVideo, 'provider'>>) {
      const { daily } = state.streak
      state.todayVideos.push({ date: new Date().toISOString(), provider })
      state.videosCounted = (state.videosCounted ?? 0) + 1
      if (daily.activeToday) return
      daily.activeToday = true
      daily.dailyStreak += 1
    },
    addLocationVideoReward(
      state,
      { payload: { date, merchantName } }: PayloadAction<Omit<LocationVideoReward, 'completed'>>,
    ) {
      const rewards = todaysLocationRewards(state.locationVideoRewards)
      if (!rewards.some(({ completed }) => completed)) rewards.push({ date, completed: false, merchantName })
      state.locationVideoRewards = rewards
    },
    completeLocationVideoReward(state, { payload }: PayloadAction<{ date: string }>) {
      const reward = state.locationVideoRewards.find(({ date, completed }) => date === payload.date && !completed)
      if (reward) reward.completed = true
    },
    markFallbackUsed(state) {
      state.fallbackUsedOn = utcDayOf()
    },
    earnBonusPlay(state, { payload }: PayloadAction<{ until: number }>) {
      state.bonusPlayUntil = payload.until
    },
    endBonusPlay(state) {
      delete state.bonusPlayUntil
    },
    adminClearLocationVideoRewards(state) {
      state.locationVideoRewards = []
    },
  },
  extraReducers(builder) {
    builder.addCase(getDailyStreak.pending, (state) => ({ ...state, isFetchingDailyStreak: true }))
    builder.addCase(getDailyStreak.rejected, (state) => ({ ...state, isFetchingDailyStreak: false }))
    builder.addCase(getDailyStreak.fulfilled, (state, { payload: { countedBefore, ...answer } }) => {
      const { activeToday, dailyStreak } = state.streak.daily
      const { todayVideos = [] } = answer
      // An answer from before the latest video lacks it.
      const isBehind = state.videosCounted !== countedBefore && todayVideos.length < state.todayVideos.length
      const daily = { ...state.streak.daily, ...answer, ...(isBehind && { activeToday, dailyStreak }) }
      state.streak.daily = keepIfEqual(state.streak.daily, daily)
      if (!isBehind) state.todayVideos = keepIfEqual(state.todayVideos, todayVideos)
      state.isFetchingDailyStreak = false
      state.streakFetchedOn = utcDayOf()
    })
  },
})

export const {
  addVideo,
  markFallbackUsed,
  earnBonusPlay,
  endBonusPlay,
  addLocationVideoReward,
  completeLocationVideoReward,
  adminClearLocationVideoRewards,
} = section.actions

export const videoReducer: Reducer<VideoState> = section.reducer
