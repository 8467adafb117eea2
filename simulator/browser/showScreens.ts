import { showApp } from '../../src/App'
import type { RunningApp } from '../../src/startup/startUp'
import { handleOf } from './appHandle'

export { showGallery } from '../gallery/showGallery'

export function showScreens(app: RunningApp) {
  showApp(app)
  window.app = handleOf(app.store)
}
