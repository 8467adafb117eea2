const RESTS_AFTER = 600

let restsAt = 0

/** Not state: a list that drew again because it scrolls would drop the frames that this is meant to save. */
export function noteScrolling() {
  restsAt = performance.now() + RESTS_AFTER
}

export const isScrolling = () => performance.now() < restsAt
