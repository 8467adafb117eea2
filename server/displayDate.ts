/** "Mar 8, 2025": for dates that the app displays unformatted. */
export const displayDate = (time: string) => new Date(time).toLocaleDateString('en-US', { dateStyle: 'medium' })
