import { useState } from 'react'

/** The properties of a `Refresh` that spins until `refetch` has ended. */
export function usePullToRefresh(refetch: () => Promise<unknown>) {
  const [refreshing, setRefreshing] = useState(false)

  async function onRefresh() {
    setRefreshing(true)
    try {
      await refetch()
    } finally {
      setRefreshing(false)
    }
  }

  return { refreshing, onRefresh }
}
