import { useNavigation } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { analytics } from '../../analytics/analytics'
import { config } from '../../api/config'
import { Page } from '../../components/layout/Page'
import { useParams } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { AdvertisingId } from '../../native/AdvertisingId'
import { BitLabs } from '../../native/BitLabs'
import { getCurrentUser } from '../../store/auth/authOperations'
import { useAppDispatch } from '../../store/hooks'
import { surveyStyles } from './surveyStyles'
import { usePartnerUserId } from './usePartnerUserId'

/** The BitLabs SDK's own wall, which brings its own exit control. */
export function BitLabsSurveyWall() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const { isOffer = false } = useParams<'BitLabSurveyWall'>()
  const uid = usePartnerUserId()
  const [adId, setAdId] = useState('')
  const { BitLabsOfferWall } = BitLabs.views

  useEffect(() => {
    analytics.track(isOffer ? 'BitLabs Offer Wall' : 'BitLabs Survey Wall')
    AdvertisingId.read()
      .then(({ id, isAdTrackingLimited }) => setAdId(isAdTrackingLimited ? '' : id))
      .catch(() => {})
  }, [isOffer])

  function exit() {
    void dispatch(getCurrentUser())
    navigation.goBack()
  }

  return (
    <Page background="white" scroll={false} contentStyle={surveyStyles.contentContainer}>
      <BitLabsOfferWall
        uid={uid}
        token={config.BITLABS_TOKEN}
        adId={adId}
        tags={isOffer ? { display_mode: 'offers' } : undefined}
        onExitPressed={press(exit)}
        onReward={(reward) =>
          analytics.trackWithProperties(isOffer ? 'BitLabs Offer Reward' : 'BitLabs Reward', { reward })
        }
      />
    </Page>
  )
}
