import { WaitingPage } from '../../../components/layout/WaitingPage'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useNewClaimErrorFlowsExperiment } from '../../../hooks/experiments/useNewClaimErrorFlowsExperiment'
import { closeFlow, useStack } from '../../../hooks/navigation'
import { useAfter } from '../../../hooks/useAfter'
import { RetailerAction } from '../../../utils/retailers/retailerLinks'
import { MINUTE } from '../../../utils/time'
import { KeepsAwake } from './KeepsAwake'
import { waitingTitle, type Wait } from './linkTexts'
import { LongSyncAnimation } from './LongSyncAnimation'
import { TimeCounter } from './TimeCounter'

type Props = Omit<Wait, 'isClaim'> & { retailer: string; isLinked: boolean; usualSeconds: number }

/** What both partners show during a link or a sync. Closing it does not stop the work. */
export function RunWaitingPage({ retailer, isLinked, usualSeconds, ...wait }: Props) {
  const stack = useStack()
  const { isClaimsNotErrors } = useNewClaimErrorFlowsExperiment()
  const { action, reward } = wait
  const isOverdue = useAfter(5 * MINUTE)

  return (
    <WaitingPage
      onClose={() => closeFlow(stack)}
      picture={null}
      title={
        <CustomText>
          {waitingTitle({ ...wait, isClaim: isClaimsNotErrors && isLinked })}
          {!!reward && <PurpleText> {reward} pts</PurpleText>}
        </CustomText>
      }
      message={
        <CustomText>
          Do NOT lock your phone or leave this screen.
          {action === RetailerAction.Link && !!reward && (
            <CustomText>
              {" When its finished, you'll earn "}
              <PurpleText>{reward}&nbsp;pts.</PurpleText>
            </CustomText>
          )}
        </CustomText>
      }
      footer={<TimeCounter usualSeconds={usualSeconds} />}
    >
      <LongSyncAnimation retailer={retailer} action={action} />
      {!isOverdue && <KeepsAwake />}
    </WaitingPage>
  )
}
