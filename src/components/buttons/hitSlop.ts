// The extra touch area around a control in a corner of the screen.
export const WIDE_HIT_SLOP = { top: 20, bottom: 20, left: 25, right: 25 }
export const WIDER_HIT_SLOP = { top: 20, bottom: 20, left: 35, right: 35 }
