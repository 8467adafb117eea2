import { analytics } from '../../../analytics/analytics'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useParams, useStack } from '../../../hooks/navigation'
import { useCanDoChunk } from '../../../hooks/retailers/useCanDoChunk'
import { useAppDispatch } from '../../../store/hooks'
import { dismissedSync } from '../../../store/linkedAccount/linkedAccountSection'
import { ClaimOfferPage } from '../components/ClaimOfferPage'

/** After a claim, offers a bonus sync of its retailer. */
export function ClaimFeedSyncSuccess() {
  const dispatch = useAppDispatch()
  const stack = useStack()
  const { retailer, task } = useParams<'ClaimFeedSyncSuccess'>()
  const [, startChunkSync] = useCanDoChunk(retailer)

  function sync() {
    analytics.trackWithProperties('Chunk Claim Feed - Claim Sync', { retailer })
    startChunkSync()
  }

  function decline(event: string) {
    analytics.trackWithProperties(event, { retailer })
    dispatch(dismissedSync({ retailer }))
    stack.goBack()
  }

  return (
    <ClaimOfferPage
      retailer={retailer}
      amount={task.amount}
      offer={
        <CustomText>
          You have bonus syncs available worth up to <PurpleText>500 pts</PurpleText>
        </CustomText>
      }
      detail="The sync will take under a minute."
      accept={{ title: 'Claim Bonus Sync', onPress: sync }}
      onDecline={() => decline('Chunk Claim Feed - Skip Sync Bottom CTA')}
      onClose={() => decline('Chunk Claim Feed - Skip Sync')}
    />
  )
}
