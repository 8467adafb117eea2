/** For a claim that was not really refused, and may have been paid. */
export const UNCONFIRMED = "We couldn't confirm your claim. If it went through, your points will show shortly."
