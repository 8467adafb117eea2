const RESTS_AFTER = 600

let restsAt = 0

/** Not React state: re-rendering the list on scroll would drop the frames that this is meant to save. */
export function noteScrolling() {
  restsAt = performance.now() + RESTS_AFTER
}

export const isScrolling = () => performance.now() < restsAt
