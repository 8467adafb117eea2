import { IconTile } from '../../../components/icons/IconTile'
import { RemoteImage } from '../../../components/pictures/RemoteImage'

/** `logo` is a PNG in base64, or empty. */
export function BankLogo({ logo }: { logo: string }) {
  if (!logo) return <IconTile name="card-outline" />
  return <RemoteImage uri={`data:image/png;base64,${logo}`} width={50} height={50} />
}
