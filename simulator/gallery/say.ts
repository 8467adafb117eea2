import { showFlash } from '../../src/utils/flash'

/** A press handler that only shows that it was called. */
export const say = (message: string) => () => showFlash({ message })
