import { useParams } from '../../hooks/navigation'
import { PartnerWebPage } from './components/PartnerWebPage'

export function EmbeddedSurveysWebView() {
  const { url } = useParams<'EmbeddedSurveysWebView'>()
  return <PartnerWebPage label="Survey" url={url} closeEvent="[Embedded Surveys] - Close" />
}
