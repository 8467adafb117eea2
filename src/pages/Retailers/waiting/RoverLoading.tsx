import { useParams } from '../../../hooks/navigation'
import { useAppSelector } from '../../../store/hooks'
import { eitherPartnerHas } from '../../../store/linkedAccount/linkBonus'
import { RetailerAction } from '../../../utils/retailers/retailerLinks'
import { RunWaitingPage } from './RunWaitingPage'
import { useRunOutcome } from './useRunOutcome'

/** Waits for a link or a manual sync through Rover. */
export function RoverLoading() {
  const { runId, retailer, action, reward: promised } = useParams<'RoverLoading'>()
  const reward = useAppSelector((state) => (eitherPartnerHas(state, retailer, 'hasEarnedLinkBonus') ? 0 : promised))
  const hasEverLinked = useAppSelector((state) => eitherPartnerHas(state, retailer, 'hasEverLinked'))
  const isLinked = useAppSelector((state) => state.linkedAccount.roverLinkedRetailers[retailer]?.status === 'LINKED')

  useRunOutcome(runId, ({ end, pointsAwarded }) => {
    if (end === 'failed') return ['RoverError', { retailer, reward }]
    if (action === RetailerAction.Link) return ['AutoSyncWarning', { retailer }]
    return ['RoverCollectSuccess', { retailer, reward: pointsAwarded }]
  })

  return (
    <RunWaitingPage
      key={runId}
      retailer={retailer}
      action={action}
      reward={reward}
      isLinked={isLinked}
      hasEverLinked={hasEverLinked}
      subject="account"
      usualSeconds={30}
    />
  )
}
