import { useEffect } from 'react'
import { analytics } from '../../analytics/analytics'
import { useParams } from '../../hooks/navigation'
import { PartnerWebPage } from './components/PartnerWebPage'
import { bitlabsWallAddress } from './surveyRules'
import { usePartnerUserId } from './usePartnerUserId'

const BitlabsType = { OFFERS: 'offers', SURVEYS: 'surveys' } as const

/** The BitLabs wall as a web page. */
export function BitlabsWall() {
  const { type } = useParams<'BitlabsWall'>()
  const uid = usePartnerUserId()
  const mode = type === BitlabsType.SURVEYS ? type : BitlabsType.OFFERS

  useEffect(
    () => void analytics.track(type === BitlabsType.SURVEYS ? 'BitLabs Survey Wall' : 'BitLabs Offer Wall'),
    [type],
  )

  return <PartnerWebPage label="BitLabs" url={bitlabsWallAddress(uid, mode)} />
}
