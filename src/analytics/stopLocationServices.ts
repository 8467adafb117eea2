import { Inmarket } from '../native/Inmarket'
import { Radar } from '../native/Radar'
import { guarded } from './crashLog'

/** Ends the detection of visits and the location offers, which otherwise go on for the person they were started for. */
export function stopLocationServices() {
  void guarded('stopRadarTracking', () => Radar.stopTracking())
  void guarded('stopLocationOffers', () => Inmarket.stopService())
}
