const SLACK = 10
/** In points per millisecond. */
const FLICK_SPEED = 0.3

export const isSwipe = ({ dx, dy }: { dx: number; dy: number }) => Math.abs(dx) > Math.max(SLACK, Math.abs(dy))

/** 1 for the next slide, -1 for the one before, 0 for a swipe that was neither long nor quick. */
export function slidesSwiped({ dx, ms }: { dx: number; ms: number }, slideWidth: number) {
  const distance = Math.abs(dx)
  return distance > slideWidth / 4 || distance > FLICK_SPEED * ms ? -Math.sign(dx) : 0
}
