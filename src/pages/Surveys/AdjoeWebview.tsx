import { useParams } from '../../hooks/navigation'
import { PartnerWebPage } from './components/PartnerWebPage'

export function AdjoeWebview() {
  const { url } = useParams<'AdjoeWebview'>()
  return <PartnerWebPage label="Offer wall" url={url} closeEvent="[AdjoeWebview] - Close" />
}
