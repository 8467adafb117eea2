import { useState, type PropsWithChildren } from 'react'
import { useBannedFeature } from '../../../hooks/useBannedFeature'
import { useOnDemand } from '../../../hooks/useOnDemand'
import { useAppSelector } from '../../../store/hooks'
import { BANNED_FEATURES } from '../../../utils/bannedFeatures'
import { onDemand } from '../../../utils/onDemand'
import { NO_VIDEO_SERVICE, RewardedVideoContext, type RewardedVideoContextValue } from './RewardedVideoContext'

const serviceCode = onDemand(() => import('../service/LevelPlayProvider'))

const NOT_STARTED = { ...NO_VIDEO_SERVICE, isBarred: false }

/** The provider for rewarded videos, around every root stack. The service's code is loaded at the first sign-in. */
export function RewardedVideoProvider({ children }: PropsWithChildren) {
  const isBanned = useBannedFeature(BANNED_FEATURES.Levelplay)
  const isNeeded = useAppSelector(({ auth }) => !!auth.jwt || !!serviceCode.loaded)
  const [value, setValue] = useState<RewardedVideoContextValue>()

  return (
    <RewardedVideoContext value={isBanned ? NO_VIDEO_SERVICE : (value ?? NOT_STARTED)}>
      {children}
      {isNeeded && !isBanned && <Service publish={setValue} />}
    </RewardedVideoContext>
  )
}

function Service({ publish }: { publish: (value: RewardedVideoContextValue | undefined) => void }) {
  const { module } = useOnDemand(serviceCode)
  return module && <module.LevelPlayProvider publish={publish} />
}
