import { TitleBar } from '../../../components/layout/TitleBar'
import { useStack } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'

/** The back arrow, equivalent to the system's back gesture. Hidden while the page `isHeld`. */
export function BackBar({ isHeld = false }: { isHeld?: boolean }) {
  const stack = useStack()
  const press = useOnePress()
  return <TitleBar onBack={isHeld ? undefined : press(() => stack.goBack())} />
}
