import { startTransition, useEffect, useState } from 'react'
import { useAppStore } from '../../store/hooks'
import { isFetching } from './useTaskListGhostState'

/**
 * On a slow network, the sections render while the answers are still on their way. With less time, a slow phone would
 * never wait for them: its script alone takes longer.
 */
const WAITS_AT_MOST = 1500

/**
 * Becomes true when the requests that the skeleton waits for have been answered. Each answer would restart a render
 * that began earlier, and that render would delay the other answers. Call it above the component that sends them.
 */
export function useMayShowSections() {
  const store = useAppStore()
  const [mayShow, setMayShow] = useState(false)

  useEffect(() => {
    const timer = setTimeout(render, WAITS_AT_MOST)
    const unsubscribe = store.subscribe(renderIfAnswered)
    renderIfAnswered()
    return stop

    function renderIfAnswered() {
      if (!isFetching(store.getState())) render()
    }

    function render() {
      stop()
      startTransition(() => setMayShow(true))
    }

    function stop() {
      clearTimeout(timer)
      unsubscribe()
    }
  }, [store])

  return mayShow
}
