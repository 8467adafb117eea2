import { useEffect, useEffectEvent } from 'react'
import { BitLabs, type BitLabsOfferWallProps } from '../../src/native/BitLabs'
import type { Phone } from '../Phone'
import { standIn } from '../standIn'

const SURVEYS = [
  { value: 180, loi: 4, rating: 5 },
  { value: '420', loi: 9, rating: 4 },
  { value: 950, loi: 18, rating: 5 },
  { value: 75, loi: 2, rating: 3 },
  { value: 610, loi: 12, rating: 4 },
  { value: 1300, loi: 25, rating: 3 },
]

const wallOn = (phone: Phone) =>
  function BitLabsOfferWall({ onExitPressed, onReward }: BitLabsOfferWallProps) {
    const exit = useEffectEvent(onExitPressed)
    const report = useEffectEvent(onReward)

    useEffect(() => {
      let total = 0
      let isShown = true
      const field = { label: 'Points earned', value: '0' }
      void phone.ask('BitLabs.views', { title: 'BitLabs', field, outcomes: { exit: 'Exit' } }).then(({ data }) => {
        total = Number(data) || 0
        if (isShown) exit()
      })
      return () => {
        isShown = false
        report(total)
      }
    }, [])
    return null
  }

export const bitLabs = standIn(
  BitLabs,
  (phone) => {
    const surveys = SURVEYS.map((survey, index) => ({
      ...survey,
      id: `survey-${index + 1}`,
      click_url: `${phone.setup.localServer}/site/bitlabs-survey?id=${index + 1}`,
    }))
    return {
      getSurveys: (_token, _userId, onSuccess) => void setTimeout(onSuccess, 0, surveys),
      checkSurveys: (_token, _userId, onSuccess) => void setTimeout(onSuccess, 0, true),
      views: { BitLabsOfferWall: wallOn(phone) },
    }
  },
  { outcomes: { views: ['exit'] }, secrets: { getSurveys: [0], checkSurveys: [0] } },
)
