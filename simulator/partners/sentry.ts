import { Sentry } from '../../src/native/Sentry'
import { standIn } from '../standIn'

export const sentry = standIn(Sentry, () => ({ init() {}, wrap: <Root>(root: Root) => root, captureException() {} }), {
  isUntrusted: true,
})
