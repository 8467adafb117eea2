import { nativeModule, type Unsubscribe } from './nativeModule'

export type FaceScan = { faceScan: string; auditTrailImage: string; lowQualityAuditTrailImage: string }

export type FaceTecEvent = {
  /** "processing", "success", "failed", "uploadProgress", or anything else for an error. */
  status: string
  /** With "processing": the scan for the server to verify. */
  result?: FaceScan
  message?: string
}

/** The face check before a cash-out. Its progress and results come only as events. */
export interface FaceTecModule {
  initializeSDK(productionKeyText: string, deviceKeyIdentifier: string, publicKey: string): Promise<void>
  /** A session token serves one check, with the retries that the server asks for. */
  runLivenessCheck(sessionToken: string): Promise<void>
  /** The server's verdict on a scan. After "processing" the module sends no further scan until it has this. */
  handleLivenessResponse(success: boolean, scanResultsBlob: string): Promise<void>
  onFaceTecEvent(listener: (event: FaceTecEvent) => void): Unsubscribe
}

export const FaceTecModule = nativeModule<FaceTecModule>('FaceTecModule')
