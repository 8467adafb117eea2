/** The featured or boosted game. Not built yet. */
export function FeaturedGameSection() {
  return null
}
