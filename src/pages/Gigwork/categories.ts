export type GigworkCategory = 'home' | 'travel' | 'flexible' | 'skilled'

export type GigworkList = GigworkCategory | 'all'

export const LISTS: Record<GigworkList, { emoji: string; title: string; text: string }> = {
  all: { emoji: '💸', title: 'All side hustles', text: 'Browse all recurring gigs that can help you earn extra cash' },
  home: {
    emoji: '🛋️',
    title: 'Gigs from the comfort of your couch',
    text: 'Browse recurring gigs that allow you to work from home!',
  },
  travel: {
    emoji: '🚗',
    title: 'Gigs that require a car or travel',
    text: 'Browse recurring gigs where you can use a car or bike for travel',
  },
  flexible: {
    emoji: '🤸',
    title: 'Gigs with completely flexible hours',
    text: 'Browse recurring gigs where you get to set the hours to fit into your current schedule!',
  },
  skilled: {
    emoji: '📖',
    title: 'Gigs that require additional skills or prior experience',
    text: 'Browse recurring gigs where you can put your prior experience or skills to use!',
  },
}

/** In rows of two. */
export const TILES: { category: GigworkCategory; name: string; text: string }[][] = [
  [
    { category: 'home', name: 'Home Body', text: 'Work from the comfort of your couch' },
    { category: 'travel', name: 'Set of Wheels', text: 'Car or travel needed' },
  ],
  [
    { category: 'flexible', name: 'Free Spirit', text: 'Completely flexible hours' },
    { category: 'skilled', name: 'Over Achiever', text: 'Additional skills or prior experience required' },
  ],
]
