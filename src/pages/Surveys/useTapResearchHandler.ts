import { useOnePress } from '../../hooks/useOnePress'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { openTapResearch } from './openPartners'

/** A partner that does not answer blocks further presses for no longer than this. */
const PRESS_TIMEOUT = 5 * SECOND

export const useTapResearchHandler = () => useOnePress()(() => waitAtMost(PRESS_TIMEOUT, openTapResearch()))
