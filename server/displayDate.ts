/** "Mar 8, 2025": for the dates that the app shows as they come. */
export const displayDate = (time: string) => new Date(time).toLocaleDateString('en-US', { dateStyle: 'medium' })
