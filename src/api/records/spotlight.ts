/** A promotion card. A tap opens the first that is set: a navigator, a screen, an address. */
export type SpotlightFeature = {
  image: string
  image_2x: string
  image_3x: string
  navigatorName?: string
  destinationScreen?: string
  destinationURL?: string
  /** "webview" is a page of the app, "native" the system browser, anything else the in-app browser. */
  browserType?: string
  campaign?: string
}
