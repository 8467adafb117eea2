import { createContext, useContext, useMemo, useState, type PropsWithChildren } from 'react'
import { useOnDemand } from '../../../hooks/useOnDemand'
import { TapSdkAdapter } from '../../../native/TapResearch'
import { useAppSelector } from '../../../store/hooks'
import { onDemand } from '../../../utils/onDemand'

type Operations = Pick<TapSdkAdapter, 'showContentForPlacement' | 'sendUserAttributes' | 'setUniqueUserIdentifier'>
type TapResearchContextValue = Operations & { isSdkReady: boolean; clearRewards(): void }

const TapResearchContext = createContext<TapResearchContextValue | undefined>(undefined)

const OPERATIONS: Operations = {
  showContentForPlacement: (...args) => TapSdkAdapter.showContentForPlacement(...args),
  sendUserAttributes: (...args) => TapSdkAdapter.sendUserAttributes(...args),
  setUniqueUserIdentifier: (...args) => TapSdkAdapter.setUniqueUserIdentifier(...args),
}

const hostCode = onDemand(() => import('../components/TapResearchHost'))

/** The provider for the survey partner, around every root stack. The SDK's host is loaded at the first sign-in. */
export function TapResearchProvider({ children }: PropsWithChildren) {
  const isNeeded = useAppSelector(({ auth }) => !!auth.jwt || !!hostCode.loaded)
  const [isSdkReady, setSdkReady] = useState(false)
  const value = useMemo(() => ({ ...OPERATIONS, isSdkReady, clearRewards() {} }), [isSdkReady])

  return (
    <TapResearchContext value={value}>
      {children}
      {isNeeded && <Host onReady={() => setSdkReady(true)} />}
    </TapResearchContext>
  )
}

function Host({ onReady }: { onReady: () => void }) {
  const { module } = useOnDemand(hostCode)
  return module && <module.TapResearchHost onReady={onReady} />
}

export function useTapResearch() {
  const value = useContext(TapResearchContext)
  if (!value) throw new Error('useTapResearch must be used within a TapResearchProvider')
  return value
}
