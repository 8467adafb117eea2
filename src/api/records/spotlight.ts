import { listIfSent, maybe, record, required, type Infer } from '../fields'
import { imageFields } from './pictures'

/** A promotion card. A tap opens the first that is set: a navigator, a screen, an address. */
const SpotlightFeature = record({
  ...imageFields,
  navigatorName: maybe(required.text),
  destinationScreen: maybe(required.text),
  destinationURL: maybe(required.text),
  /** "webview" is a page of the app, "native" the system browser, anything else the in-app browser. */
  browserType: maybe(required.text),
  campaign: maybe(required.text),
})
export type SpotlightFeature = Infer<typeof SpotlightFeature>

export const SpotlightAnswer = record({ spotlightFeatures: listIfSent(SpotlightFeature) })
