import { AppState } from '../../src/native/AppState'
import { standIn } from '../standIn'

export const appState = standIn(AppState, (phone) => ({
  get current() {
    return phone.appState
  },
  onChange: (listener) => phone.listen('AppState.change', listener),
}))
