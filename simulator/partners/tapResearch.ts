import { useEffect } from 'react'
import { TapSdkAdapter, type TapSdkUIProps } from '../../src/native/TapResearch'
import type { Phone } from '../Phone'
import { standIn } from '../standIn'
import { reportReward } from './reportReward'

const SURVEY_POINTS = 250

const EVENTS = {
  onContentShown: 'more-paid-surveys',
  onContentDismissed: 'more-paid-surveys',
  onTapResearchSdkReady: undefined,
  onDidReceiveRewards: [{ rewardAmount: SURVEY_POINTS }],
  onDidReceiveQQResponse: {},
  onDidReceiveError: { message: 'No connection' },
} satisfies Record<keyof TapSdkUIProps, unknown>

const hostOn = (phone: Phone) =>
  function TapSdkUI(handlers: TapSdkUIProps) {
    useEffect(() => {
      const ends = (Object.keys(EVENTS) as (keyof TapSdkUIProps)[]).map((event) =>
        phone.listen(`TapSdkAdapter.${event}`, (data: never) => handlers[event]?.(data)),
      )
      return () => ends.forEach((end) => end())
    })
    return null
  }

export const tapResearch = standIn(
  TapSdkAdapter,
  (phone) => {
    let userId = ''

    async function show(placement: string) {
      phone.emit('TapSdkAdapter.onContentShown', placement)
      const { outcome } = await phone.ask('TapSdkAdapter.showContentForPlacement', {
        title: 'TapResearch',
        text: 'Paid surveys for this user.',
        outcomes: { completed: 'Complete a survey', closed: 'Close' },
      })
      if (outcome === 'completed')
        await reportReward(phone, 'survey', { userId, partner: 'TapResearch', points: SURVEY_POINTS })
      phone.emit('TapSdkAdapter.onContentDismissed', placement)
    }

    return {
      initializeSdk(_token, id) {
        userId = id
        setTimeout(() => phone.emit('TapSdkAdapter.onTapResearchSdkReady'))
      },
      canShowContentForPlacement: async () =>
        phone.take('TapSdkAdapter.canShowContentForPlacement')?.outcome !== 'noContent',
      showContentForPlacement: (placement) => void show(placement),
      sendUserAttributes() {},
      setUniqueUserIdentifier() {},
      views: { TapSdkUI: hostOn(phone) },
    }
  },
  {
    outcomes: {
      canShowContentForPlacement: ['content', 'noContent'],
      showContentForPlacement: ['completed', 'closed'],
    },
    events: EVENTS,
    secrets: { initializeSdk: [0] },
  },
)
