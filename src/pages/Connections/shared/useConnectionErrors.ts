import { useMemo } from 'react'
import { shallowEqual } from 'react-redux'
import { useIsHealthOffered } from '../../../hooks/experiments/useIsHealthOffered'
import { useLocationUpdate } from '../../../hooks/useLocationUpdate'
import { checkHealthErrors } from '../../../store/health/healthRules'
import { useAppSelector } from '../../../store/hooks'
import { roverRetailersOf } from '../../../store/linkedAccount/servingPartner'
import type { RootState } from '../../../store/rootReducer'
import { brokenRetailers, describeConnectionErrors, listConnectionErrors } from './connectionErrors'

const NONE: never[] = []

const brokenRetailersOf = (state: RootState) =>
  brokenRetailers(
    state.linkedAccount.linkedRetailers,
    state.linkedAccount.roverLinkedRetailers,
    roverRetailersOf(state),
  )

const hasHealthError = ({ health }: RootState) =>
  checkHealthErrors(health.sources, health.appleHealthkitLocallyLinked, health.googleFitLocallyLinked).hasError

/** Which of the user's links are broken. The result stays the same object until one of them changes. */
export function useConnectionErrors({
  includeRetailerErrors = true,
  includePlaidErrors = true,
  includeLocationErrors = true,
  includeHealthErrors = true,
  includeGmailErrors = true,
  includeChatGPTErrors = true,
} = {}) {
  const isHealthOffered = useIsHealthOffered()
  const [isLocationActive, hasActivatedLocation] = useLocationUpdate()

  const brokenRetailerIds = useAppSelector(
    (state) => (includeRetailerErrors ? brokenRetailersOf(state) : NONE),
    shallowEqual,
  )
  const cards = useAppSelector((state) => (includePlaidErrors ? state.linkedAccount.plaidLinks : NONE))
  const inboxes = useAppSelector((state) => (includeGmailErrors ? state.emailAccounts.linked : NONE))
  const isHealthBroken = useAppSelector((state) => includeHealthErrors && isHealthOffered && hasHealthError(state))
  const isChatGPTBroken = useAppSelector((state) => includeChatGPTErrors && !!state.chatGPT.linkError)
  const isLocationBroken = includeLocationErrors && hasActivatedLocation && !isLocationActive

  return useMemo(
    () =>
      describeConnectionErrors(
        listConnectionErrors({ brokenRetailerIds, cards, inboxes, isHealthBroken, isChatGPTBroken, isLocationBroken }),
      ),
    [brokenRetailerIds, cards, inboxes, isHealthBroken, isChatGPTBroken, isLocationBroken],
  )
}
