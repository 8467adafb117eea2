import { TitleBar } from '../../../components/layout/TitleBar'
import { useStack } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'

/** The arrow that does what the system's back gesture does. It is gone while the page `isHeld`. */
export function BackBar({ isHeld = false }: { isHeld?: boolean }) {
  const stack = useStack()
  const press = useOnePress()
  return <TitleBar onBack={isHeld ? undefined : press(() => stack.goBack())} />
}
