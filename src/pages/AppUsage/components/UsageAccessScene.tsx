import { PhoneScene } from '../../../components/pictures/PhoneScene'

/** The system's usage-access settings: the list of apps, or this app's own page with its switch. */
export function UsageAccessScene({ shows, height }: { shows: 'apps' | 'switch'; height?: number }) {
  const rows = shows === 'apps' ? [null, 'Zuvi', null] : ['Zuvi', 'Permit usage access']
  return <PhoneScene kind="list" title="Usage access" rows={rows} press={1} hasSwitch height={height} />
}
