import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import { getDeviceInfoData } from '../../analytics/deviceInfo'
import { logAppsFlyerEvent, logFirebaseEvent } from '../../analytics/partnerEvents'
import { describeFailure } from '../../api/ApiError'
import { config } from '../../api/config'
import type { Stack } from '../../hooks/navigation'
import { Alert } from '../../native/Alert'
import { BitLabs } from '../../native/BitLabs'
import { Branch } from '../../native/Branch'
import { TapSdkAdapter } from '../../native/TapResearch'
import { flashFailure, showFlash } from '../../utils/flash'
import { os } from '../../utils/platform'
import { samePage } from '../../utils/samePage'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'

const TAP_RESEARCH_PLACEMENT = 'more-paid-surveys'
const SLOW_AFTER = 5 * SECOND
const REPORT_TIMEOUT = 3 * SECOND

const SLOW = 'The surveys are taking longer than usual.'

type Navigation = Pick<Stack, 'navigate' | 'isFocused'>

/** Rejects, and skips the later reports, if Branch fails. */
async function reportOpening(event: string) {
  analytics.trackWithProperties(event, { ...(await waitAtMost(REPORT_TIMEOUT, getDeviceInfoData())) })
  const name = event.replaceAll(' ', '')
  await waitAtMost(REPORT_TIMEOUT, Branch.logCustomEvent(name))
  await logAppsFlyerEvent(name)
  await logFirebaseEvent(name)
}

const reportBitLabsOpening = () => reportOpening('Open BitLabs').catch(() => {})

let answeredPresses = 0

/** Opens the surveys however late the partner answers, if the page is still in front. Never rejects. */
export const openTapResearch = () =>
  guarded('openTapResearch', async () => {
    const same = sameUser()
    const isHere = samePage()
    const answeredBefore = answeredPresses
    const sayThatItIsSlow = () => isHere() && showFlash({ message: SLOW, endsWithPage: true })
    const timer = setTimeout(sayThatItIsSlow, SLOW_AFTER)
    let hasSurveys: boolean | undefined
    await guarded('hasTapResearchSurveys', async () => {
      hasSurveys = await TapSdkAdapter.canShowContentForPlacement(TAP_RESEARCH_PLACEMENT)
    })
    clearTimeout(timer)
    // Of presses that have waited together, the first one answered counts.
    if (!same() || answeredPresses !== answeredBefore) return
    if (hasSurveys === false) analytics.track('[TapResearch] No Surveys Available')
    if (!isHere()) return
    answeredPresses++
    if (hasSurveys === undefined) return flashFailure({ endsWithPage: true })
    if (!hasSurveys) return Alert.alert('No Surveys Available', 'Please try again later')
    void guarded('showTapResearch', () => TapSdkAdapter.showContentForPlacement(TAP_RESEARCH_PLACEMENT))
    await reportOpening('Open Tap Research').catch((failure: unknown) =>
      analytics.trackWithProperties('Failure', { error: describeFailure(failure) }),
    )
  })

/** The SDK's wall on Android, the web wall on iOS. */
export function openBitlabsWall(navigation: Navigation) {
  void reportBitLabsOpening()
  if (os === 'android') navigation.navigate('BitLabSurveyWall')
  else navigation.navigate('BitlabsWall', { type: 'surveys' })
}

export async function openBitlabsWallIfAvailable(navigation: Navigation, uid: string) {
  function onAnswer(hasSurveys: boolean) {
    analytics.track(`[BitLabs] Placement ${hasSurveys ? 'Available' : 'Not Available'}`)
    if (!navigation.isFocused()) return
    if (hasSurveys) navigation.navigate('BitLabSurveyWall')
    else void guarded('noBitLabsSurveys', () => Alert.alert('Surveys not available'))
  }

  void reportBitLabsOpening()
  await guarded('checkSurveys', () =>
    BitLabs.checkSurveys(config.BITLABS_TOKEN, uid, onAnswer, ({ message }) =>
      analytics.trackWithProperties('[BitLabs] Placement Error', { error: message }),
    ),
  )
}
