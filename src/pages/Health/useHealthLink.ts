import { useState } from 'react'
import { useHealthKitExperiment } from '../../hooks/experiments/useHealthKitExperiment'
import { useStack } from '../../hooks/navigation'
import { useHoldLinks } from '../../hooks/useHoldLinks'
import type { HealthPlatform } from '../../store/health/healthPlatforms'
import { linkHealth, paysLinkBonus } from '../../store/health/linkHealth'
import { useAppDispatch, useAppStore } from '../../store/hooks'
import { flashFailure } from '../../utils/flash'

type Next = { firstTimeLink: boolean | undefined; onLinked: () => void; onNoAccess: () => void }

/** Links the platform, and opens the next page. */
export function useHealthLink({ type }: HealthPlatform) {
  const stack = useStack()
  const dispatch = useAppDispatch()
  const { cohortName } = useHealthKitExperiment()
  const [isLinking, setIsLinking] = useState(false)
  useHoldLinks(isLinking)

  async function link({ firstTimeLink, onLinked, onNoAccess }: Next) {
    setIsLinking(true)
    const outcome = await dispatch(linkHealth(type, cohortName))
    setIsLinking(false)
    if (outcome === 'notSaved') flashFailure()
    if (outcome === 'linked') onLinked()
    if (outcome === 'noAccess') onNoAccess()
    if (outcome === 'noConsent') stack.navigate('HealthRewardsDataDividendsOptInPageOne', { firstTimeLink })
  }

  return { link, isLinking }
}

/** Links again from a troubleshooting page. */
export function useLinkRetest(platform: HealthPlatform, optInFlow: boolean | undefined) {
  const { type } = platform
  const stack = useStack()
  const store = useAppStore()
  const { link, isLinking } = useHealthLink(platform)

  function retest() {
    const firstTimeLink = paysLinkBonus(store.getState(), type)
    return link({
      firstTimeLink,
      onLinked: () => stack.navigate(`${type}RewardsSuccess`, { firstTimeLink, relinkFlow: !optInFlow }),
      onNoAccess: () =>
        optInFlow ? stack.navigate(`${type}Error`, { optInFlow }) : stack.navigate(`${type}NoDataFound`),
    })
  }

  return { retest, isLinking }
}
