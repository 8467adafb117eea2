import { useState } from 'react'
import { analytics } from '../../../analytics/analytics'

export type FilterHandlers = {
  onChangeSearchText: (text: string) => void
  onFocus: () => void
  onBlur: (text: string) => void
  onSearchCancel: () => void
  /** An empty list clears the filter. */
  onCategorySelect: (names: string[]) => void
}

/** The search and the categories that narrow the list, each undefined while empty, and their events. */
export function useGameFilters(scrollToFilters: () => void) {
  const [searchText, setSearchText] = useState('')
  const [categories, setCategories] = useState<string[]>([])

  const handlers: FilterHandlers = {
    onChangeSearchText: setSearchText,
    onFocus: scrollToFilters,
    onBlur(searchTerm) {
      if (searchTerm) analytics.trackWithProperties('[NativeOffers] Search Text Changed', { searchTerm })
      else analytics.track('[NativeOffers] Search Text Cleared')
    },
    onSearchCancel() {
      setSearchText('')
      analytics.track('[NativeOffers] Search Canceled')
      scrollToFilters()
    },
    onCategorySelect(names) {
      setCategories(names)
      analytics.trackWithProperties('[NativeOffers] Category Filter Selected', { categories: names })
      scrollToFilters()
    },
  }

  return {
    // A phone's keyboard adds a blank to each word that it suggests.
    searchTerm: searchText.trim() || undefined,
    categories: categories.length > 0 ? categories : undefined,
    handlers,
  }
}
