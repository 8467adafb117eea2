import { FaceTecModule, type FaceTecEvent } from '../../src/native/FaceTecModule'
import { standIn } from '../standIn'

const EVENT = 'FaceTecModule.FaceTecEvent'

const OUTCOMES = {
  scan: 'Look into the camera',
  cancel: 'Cancel',
  noCamera: 'Refuse the camera',
  emptyScan: 'The scan is lost',
}

export const faceTec = standIn(
  FaceTecModule,
  (phone) => {
    let isInitialized = false
    /** The session whose scan waits for the server's verdict. */
    let waiting: string | undefined
    const send = (event: FaceTecEvent) => phone.emit(EVENT, event)

    async function scan(sessionToken: string) {
      const screen = { title: 'FaceTec', text: 'Frame your face in the oval.', outcomes: OUTCOMES }
      const { outcome } = await phone.ask('FaceTecModule.runLivenessCheck', screen)
      if (outcome === 'cancel') return send({ status: 'failed', message: 'The check was cancelled.' })
      if (outcome === 'noCamera') return send({ status: 'error', message: 'The camera is not available.' })

      waiting = sessionToken
      // A scan includes its session id, which lets the server detect a reused session.
      const result = { faceScan: `scan:${sessionToken}`, auditTrailImage: 'image', lowQualityAuditTrailImage: 'image' }
      send({ status: 'uploadProgress' })
      send({ status: 'processing', ...(outcome === 'scan' && { result }) })
    }

    return {
      async initializeSDK() {
        isInitialized = true
      },
      async runLivenessCheck(sessionToken) {
        if (isInitialized) void scan(sessionToken)
        else send({ status: 'error', message: 'The face check is not ready.' })
      },
      async handleLivenessResponse(success, scanResultsBlob) {
        const sessionToken = waiting
        waiting = undefined
        if (sessionToken === undefined) return
        if (success && scanResultsBlob === 'retry') void scan(sessionToken)
        else send(success ? { status: 'success' } : { status: 'failed', message: 'The scan was not accepted.' })
      },
      onFaceTecEvent: (listener) => phone.listen(EVENT, listener),
    }
  },
  {
    outcomes: { runLivenessCheck: Object.keys(OUTCOMES) },
    events: { FaceTecEvent: { status: 'error', message: 'The session timed out.' } },
    secrets: { initializeSDK: [0, 1, 2], runLivenessCheck: [0] },
  },
)
