import { createElement, useEffect, useEffectEvent } from 'react'
import { BitLabs, type BitLabsOfferWallProps, type BitLabsSurveyItem } from '../../src/native/BitLabs'
import { inBrowser } from '../../src/utils/platform'
import type { Phone } from '../Phone'
import { standIn } from '../standIn'

const addressOf = ({ setup }: Phone) => `${setup.localServer}/simulator/bitLabs/surveys`

async function surveysOf(phone: Phone, uid: string): Promise<BitLabsSurveyItem[]> {
  const response = await fetch(`${addressOf(phone)}?uid=${uid}`)
  if (!response.ok) throw new Error('BitLabs does not know this user')
  return response.json()
}

/** Returns what it paid. */
async function completeOne(phone: Phone, uid: string) {
  const [survey] = await surveysOf(phone, uid)
  if (!survey) return 0
  await fetch(`${addressOf(phone)}/${survey.id}?uid=${uid}`, { method: 'POST' })
  return Number(survey.value)
}

const wallOn = (phone: Phone) =>
  function BitLabsOfferWall({ uid, onExitPressed, onReward }: BitLabsOfferWallProps) {
    const exit = useEffectEvent(onExitPressed)
    const complete = useEffectEvent(() => completeOne(phone, uid).catch(() => 0))
    const report = useEffectEvent(onReward)

    useEffect(() => {
      let total = 0
      let isShown = true
      const outcomes = { exit: 'Exit', completed: 'Complete a survey' }
      void phone
        .ask('BitLabs.views', { title: 'BitLabs', text: 'Paid surveys for this user.', outcomes })
        .then(async ({ outcome }) => {
          if (outcome === 'completed') total = await complete()
          if (isShown) exit()
        })
      return () => {
        isShown = false
        report(total)
      }
    }, [])
    // React Native knows no HTML element: on a real phone the dialog is all there is.
    if (!inBrowser) return null
    return createElement('p', { style: { margin: 'auto', font: '16px sans-serif' } }, 'The BitLabs wall')
  }

export const bitLabs = standIn(
  BitLabs,
  (phone) => {
    async function read(call: string, uid: string) {
      const outcome = phone.take(call)?.outcome
      if (outcome === 'error') throw new Error('No connection')
      return outcome === 'none' ? [] : surveysOf(phone, uid)
    }

    return {
      getSurveys: (_token, uid, onSuccess, onError) => void read('BitLabs.getSurveys', uid).then(onSuccess, onError),
      checkSurveys: (_token, uid, onSuccess, onError) =>
        void read('BitLabs.checkSurveys', uid).then(({ length }) => onSuccess(length > 0), onError),
      views: { BitLabsOfferWall: wallOn(phone) },
    }
  },
  {
    outcomes: {
      getSurveys: ['surveys', 'none', 'error'],
      checkSurveys: ['surveys', 'none', 'error'],
      views: ['exit', 'completed'],
    },
    secrets: { getSurveys: [0], checkSurveys: [0] },
  },
)
