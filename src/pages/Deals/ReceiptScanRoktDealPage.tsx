import { FormButton } from '../../components/buttons/FormButton'
import { OpenedGift } from '../../components/pictures/OpenedGift'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { BonusOffersPage } from './components/BonusOffersPage'
import { detailsOf } from './shared/dealParams'

export function ReceiptScanRoktDealPage() {
  const { receipt, hasSeenReceiptScanDeal, ...deal } = useParams<'ReceiptScanRoktDealPage'>()
  const stack = useStack()
  const press = useOnePress()

  return (
    <BonusOffersPage
      placement="RoktReceipts"
      details={detailsOf(deal, { amount: receipt?.total || undefined, merchantName: receipt?.merchantName })}
      wasSeen={hasSeenReceiptScanDeal}
      occasion="receipt scan"
      footer={<FormButton isPrimary title="Close" onPress={press(() => closeFlow(stack))} />}
    >
      <OpenedGift />
    </BonusOffersPage>
  )
}
