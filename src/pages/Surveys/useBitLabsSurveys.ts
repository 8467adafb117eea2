import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { describeFailure } from '../../api/ApiError'
import { config } from '../../api/config'
import { runWhileActive } from '../../hooks/appStateEffects'
import { createLoader, type RequestKind } from '../../hooks/loader'
import { BitLabs, type BitLabsSurveyItem } from '../../native/BitLabs'
import { SECOND } from '../../utils/time'
import { usePartnerUserId } from './usePartnerUserId'

async function readSurveys(uid: string, { isAutomatic }: RequestKind) {
  try {
    const answer = await new Promise<BitLabsSurveyItem[]>((resolve, reject) =>
      BitLabs.getSurveys(config.BITLABS_TOKEN, uid, resolve, reject),
    )
    const surveys = Array.isArray(answer) ? answer : []
    // Reports depend on the space at the end of this name.
    if (surveys.length === 0)
      analytics.trackWithProperties('[Embedded Surveys] BitLabs Surveys List Not Available ', { surveys })
    return surveys
  } catch (failure) {
    const error = describeFailure(failure)
    if (!isAutomatic) analytics.trackWithProperties('[Embedded Surveys] BitLabs Check Surveys Error', { error })
    throw failure
  }
}

const WAIT_AT_MOST = 30 * SECOND

/** The user's open surveys, requested at each focus. While BitLabs fails, or after a long silence, the list is empty. */
export function useBitLabsSurveys() {
  const uid = usePartnerUserId()
  const [surveys, setSurveys] = useState<BitLabsSurveyItem[]>([])
  const [isLoading, setLoading] = useState(true)

  useFocusEffect(
    useCallback(() => {
      const loader = createLoader((kind) => readSurveys(uid, kind))
      let hasWaited = false
      function show() {
        const { status, data = [] } = loader.getState()
        const isAwaited = !hasWaited && (status === 'loading' || status === 'slow')
        setLoading(isAwaited)
        if (!isAwaited) setSurveys(data)
      }
      show()
      const timer = setTimeout(() => {
        hasWaited = true
        show()
      }, WAIT_AT_MOST)
      const stopShowing = loader.subscribe(show)
      const stopLoading = runWhileActive(() => {
        loader.resume({ refetch: false })
        return loader.pause
      })
      return () => {
        clearTimeout(timer)
        stopShowing()
        stopLoading()
      }
    }, [uid]),
  )

  useEffect(() => {
    if (surveys.length > 0) analytics.track('[Embedded Surveys] BitLabs Surveys List Available')
  }, [surveys.length])

  return { surveys, isLoading }
}
