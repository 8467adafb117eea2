import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import { KeyValueStore } from '../../native/KeyValueStore'

export const START_NOTICE = 'MAGIC_RECEIPTS_START_BOTTOM_SHEET_KEY'
export const SCAN_SUCCESS_NOTICE = 'MAGIC_RECEIPTS_SCAN_SUCCESS_BOTTOM_SHEET_KEY'

type Notice = typeof START_NOTICE | typeof SCAN_SUCCESS_NOTICE

/** Undefined if the choice cannot be read. */
export const isNoticeOff = (notice: Notice) =>
  KeyValueStore.get(notice).then(
    (value) => value === 'true',
    () => undefined,
  )

/** Never rejects: after a failed write the notice just shows again. */
export function turnNoticeOff(notice: Notice) {
  analytics.track("[MagicReceipts] Pressed Don't Show Me This Again")
  return guarded('turnNoticeOff', () => KeyValueStore.set(notice, 'true'))
}
