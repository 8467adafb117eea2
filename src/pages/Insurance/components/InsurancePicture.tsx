import { Scene } from '../../../components/pictures/Scene'

export function InsurancePicture({ width }: { width: number }) {
  return <Scene main="car" companions={['shield', 'coin']} width={width} />
}
