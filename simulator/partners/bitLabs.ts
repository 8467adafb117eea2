import { createElement, useEffect, useEffectEvent } from 'react'
import { BitLabs, type BitLabsOfferWallProps } from '../../src/native/BitLabs'
import type { Phone } from '../Phone'
import { standIn } from '../standIn'
import { reportReward } from './reportReward'

const SURVEYS = [
  { value: 180, loi: 4, rating: 5 },
  { value: '420', loi: 9, rating: 4 },
  { value: 950, loi: 18, rating: 5 },
  { value: 75, loi: 2, rating: 3 },
  { value: 610, loi: 12, rating: 4 },
  { value: 1300, loi: 25, rating: 3 },
]

const wallOn = (phone: Phone) =>
  function BitLabsOfferWall({ uid, onExitPressed, onReward }: BitLabsOfferWallProps) {
    const exit = useEffectEvent(onExitPressed)
    const pay = useEffectEvent((points: number) =>
      reportReward(phone, 'survey', { userId: uid, partner: 'BitLabs', points }),
    )
    const report = useEffectEvent(onReward)

    useEffect(() => {
      let total = 0
      let isShown = true
      const field = { label: 'Points earned', value: '0' }
      void phone
        .ask('BitLabs.views', { title: 'BitLabs', field, outcomes: { exit: 'Exit' } })
        .then(async ({ data }) => {
          total = Number(data) || 0
          if (total > 0) await pay(total)
          if (isShown) exit()
        })
      return () => {
        isShown = false
        report(total)
      }
    }, [])
    return createElement('p', { style: { margin: 'auto', font: '16px sans-serif' } }, 'The BitLabs wall')
  }

export const bitLabs = standIn(
  BitLabs,
  (phone) => {
    const surveysOf = (uid: string) =>
      SURVEYS.map((survey, index) => ({
        ...survey,
        id: `survey-${index + 1}`,
        click_url: `${phone.setup.localServer}/site/bitlabs-survey?uid=${uid}&points=${survey.value}`,
      }))

    function answer(call: string, onAnswer: (hasSurveys: boolean) => void, onError: (error: Error) => void) {
      const outcome = phone.take(call)?.outcome
      queueMicrotask(() => (outcome === 'error' ? onError(new Error('No connection')) : onAnswer(outcome !== 'none')))
    }

    return {
      getSurveys: (_token, uid, onSuccess, onError) =>
        answer('BitLabs.getSurveys', (hasSurveys) => onSuccess(hasSurveys ? surveysOf(uid) : []), onError),
      checkSurveys: (_token, _uid, onSuccess, onError) => answer('BitLabs.checkSurveys', onSuccess, onError),
      views: { BitLabsOfferWall: wallOn(phone) },
    }
  },
  {
    outcomes: { getSurveys: ['surveys', 'none', 'error'], checkSurveys: ['surveys', 'none', 'error'], views: ['exit'] },
    secrets: { getSurveys: [0], checkSurveys: [0] },
  },
)
