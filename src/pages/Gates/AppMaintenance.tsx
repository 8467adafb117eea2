import { Gate } from './Gate'

export function AppMaintenance() {
  return (
    <Gate
      heading="Under Maintenance"
      message="We're conducting routine maintenance on the app. Check back in a few hours to start claiming points."
    />
  )
}
