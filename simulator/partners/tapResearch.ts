import { useEffect } from 'react'
import { TapSdkAdapter, type TapSdkUIProps } from '../../src/native/TapResearch'
import type { Phone } from '../Phone'
import { standIn } from '../standIn'

const EVENTS = {
  onContentShown: 'more-paid-surveys',
  onContentDismissed: 'more-paid-surveys',
  onTapResearchSdkReady: undefined,
  onDidReceiveRewards: [{ rewardAmount: 250 }],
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
    async function show(placement: string) {
      phone.emit('TapSdkAdapter.onContentShown', placement)
      await phone.ask('TapSdkAdapter.showContentForPlacement', {
        title: 'TapResearch',
        text: 'Paid surveys for this user.',
        outcomes: { closed: 'Close' },
      })
      phone.emit('TapSdkAdapter.onContentDismissed', placement)
    }

    return {
      initializeSdk: () => void setTimeout(() => phone.emit('TapSdkAdapter.onTapResearchSdkReady')),
      canShowContentForPlacement: async () =>
        phone.take('TapSdkAdapter.canShowContentForPlacement')?.outcome !== 'noContent',
      showContentForPlacement: (placement) => void show(placement),
      sendUserAttributes() {},
      setUniqueUserIdentifier() {},
      views: { TapSdkUI: hostOn(phone) },
    }
  },
  {
    outcomes: { canShowContentForPlacement: ['content', 'noContent'], showContentForPlacement: ['closed'] },
    events: EVENTS,
    secrets: { initializeSdk: [0] },
  },
)
