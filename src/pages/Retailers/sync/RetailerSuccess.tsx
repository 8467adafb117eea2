import { CommonActions, useRoute } from '@react-navigation/native'
import { useEffect } from 'react'
import { FormButton } from '../../../components/buttons/FormButton'
import { SuccessPage } from '../../../components/layout/SuccessPage'
import { Picture } from '../../../components/pictures/Picture'
import { MarkedText } from '../../../components/text/MarkedText'
import { useParams, useStack } from '../../../hooks/navigation'
import { useCanDoChunk } from '../../../hooks/retailers/useCanDoChunk'
import { useLoad } from '../../../hooks/useLoad'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { CHUNK_SYNC_REWARD } from '../../../store/linkedAccount/chunkRules'
import { getLongSyncHistory } from '../../../store/linkedAccount/linkedAccountOperations'
import { os } from '../../../utils/platform'
import { RetailerAction } from '../../../utils/retailers/retailerLinks'
import { resultLines } from './syncResultTexts'

const BONUS_OFFERS: string[] = ['RetailerSuccess', 'ClaimFeedSyncSuccess']

/** Removes the page that offered this bonus sync, so that going back does not lead through every earlier result. */
function useDropEarlierOffer() {
  const stack = useStack()
  const { key } = useRoute()
  useEffect(() => {
    const state = stack.getState()
    const earlier = state.routes[state.routes.findIndex((route) => route.key === key) - 1]
    if (!earlier || !BONUS_OFFERS.includes(earlier.name)) return
    const routes = state.routes.filter((route) => route !== earlier)
    stack.dispatch(CommonActions.reset({ ...state, routes, index: routes.length - 1 }))
  }, [stack, key])
}

/** What a sync through Microblink has earned, and the next bonus sync while one is left. */
export function RetailerSuccess() {
  const stack = useStack()
  const press = useOnePress()
  const run = useParams<'RetailerSuccess'>()
  const weeklyPoints = useAmount('retailer_weekly')
  const isLoading = useAppSelector((state) => state.linkedAccount.isLoading)
  const [canDo, startChunkSync, done, remaining] = useCanDoChunk(run.retailer)
  // Until the count includes the sync that has just ended, a press would repeat that sync.
  const isCounting = useLoad(getLongSyncHistory).status === 'loading'
  useDropEarlierOffer()

  const lines = resultLines({ ...run, bonus: canDo ? { done, remaining } : undefined, weeklyPoints, os })
  return (
    <SuccessPage
      picture={<Picture name="receipt" size={140} />}
      title={run.action === RetailerAction.Link ? 'Success!' : 'Receipts Synced!'}
      message={<MarkedText text={lines.join('\n\n')} />}
      footer={
        <>
          {canDo && (
            <FormButton
              isPrimary
              title={done > 0 ? 'Continue Bonus Syncs' : `Bonus sync for ${CHUNK_SYNC_REWARD} pts`}
              disabled={isLoading}
              loading={isCounting}
              onPress={press(startChunkSync)}
            />
          )}
          <FormButton
            isPrimary={!canDo}
            title={canDo ? "I'll do this later" : 'Done'}
            disabled={isLoading}
            onPress={press(stack.goBack)}
          />
        </>
      }
    />
  )
}
