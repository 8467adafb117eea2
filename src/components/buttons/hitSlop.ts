// The extra touch area around a control in a corner of the screen.
export const WIDE_HIT_SLOP = { top: 20, bottom: 20, left: 25, right: 25 }
export const WIDER_HIT_SLOP = { top: 20, bottom: 20, left: 35, right: 35 }

/**
 * The `pressRetentionOffset` of a button in a header that sticks. A phone measures it where the header would have
 * scrolled to, far above, and would drop the tap of a finger that moves a little (react-native issue 51763).
 */
export const STICKY_RETENTION = { top: 20, bottom: 100_000, left: 20, right: 20 }
