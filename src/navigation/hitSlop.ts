/** How far beyond itself a control in a corner of the screen takes a touch. */
export const WIDE_HIT_SLOP = { top: 20, bottom: 20, left: 25, right: 25 }
