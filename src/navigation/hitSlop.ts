/** The extra touch area around a control in a corner of the screen. */
export const WIDE_HIT_SLOP = { top: 20, bottom: 20, left: 25, right: 25 }
