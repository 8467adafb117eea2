import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useEffect, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { describeFailure } from '../../api/ApiError'
import { config } from '../../api/config'
import { BitLabs, type BitLabsSurveyItem } from '../../native/BitLabs'
import { SECOND } from '../../utils/time'
import { usePartnerUserId } from './usePartnerUserId'

const ANSWER_TIMEOUT = 30 * SECOND

/** The user's open surveys, requested at each focus. After a long silence the list is empty, until an answer comes. */
export function useBitLabsSurveys() {
  const uid = usePartnerUserId()
  const [surveys, setSurveys] = useState<BitLabsSurveyItem[]>([])
  const [isLoading, setLoading] = useState(true)

  useFocusEffect(
    useCallback(() => {
      let isCurrent = true
      const timeout = setTimeout(onError, ANSWER_TIMEOUT, new Error('BitLabs did not answer'))

      function hold(list: BitLabsSurveyItem[]) {
        clearTimeout(timeout)
        if (!isCurrent) return
        setSurveys(list)
        setLoading(false)
      }

      function onSuccess(answer: BitLabsSurveyItem[]) {
        const list = Array.isArray(answer) ? answer : []
        // Reports depend on the space at the end of this name.
        if (list.length === 0)
          analytics.trackWithProperties('[Embedded Surveys] BitLabs Surveys List Not Available ', { surveys: list })
        hold(list)
      }

      function onError(error: unknown) {
        analytics.trackWithProperties('[Embedded Surveys] BitLabs Check Surveys Error', {
          error: describeFailure(error),
        })
        hold([])
      }

      setLoading(true)
      try {
        BitLabs.getSurveys(config.BITLABS_TOKEN, uid, onSuccess, onError)
      } catch (failure) {
        onError(failure)
      }
      return () => {
        isCurrent = false
        clearTimeout(timeout)
      }
    }, [uid]),
  )

  useEffect(() => {
    if (surveys.length > 0) analytics.track('[Embedded Surveys] BitLabs Surveys List Available')
  }, [surveys.length])

  return { surveys, isLoading }
}
