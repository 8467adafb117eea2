import { useRef } from 'react'
import type { PendingReferral } from '../../../api/records/referral'
import { MessageSheet } from '../../../components/sheets/MessageSheet'
import type { SheetHandle } from '../../../components/sheets/Sheet'
import { useAppSelector } from '../../../store/hooks'
import { groupedPoints } from '../../../utils/points'
import { ActivityRow } from '../../Earnings/shared/ActivityRow'
import { ListSection } from '../../Earnings/shared/ListSection'

export function PendingReferralListProvider() {
  const { pendingReferrals, referralThreshold } = useAppSelector((state) => state.referral)
  if (pendingReferrals.length === 0) return null
  return (
    <ListSection title="Pending Referrals">
      {pendingReferrals.map((referral) => (
        <PendingReferralListItem key={referral.id} referral={referral} referralThreshold={referralThreshold} />
      ))}
    </ListSection>
  )
}

type ItemProps = { referral: PendingReferral; referralThreshold: number }

function PendingReferralListItem({ referral, referralThreshold }: ItemProps) {
  const sheet = useRef<SheetHandle>(null)
  const whoEarns = referral.targetIsCurrentUser ? 'you earn' : 'your friend earns'
  return (
    <>
      <ActivityRow
        title={referral.referralName}
        subtitle={referral.date}
        badge="PENDING"
        points={{ text: groupedPoints(referral.amount), tone: 'pending' }}
        onExplain={() => sheet.current?.open()}
      />
      <MessageSheet
        ref={sheet}
        title="Pending Referrals"
        message={`The referral bonus will be added to your account after ${whoEarns} at least ${groupedPoints(referralThreshold)} points through the app.`}
      />
    </>
  )
}
