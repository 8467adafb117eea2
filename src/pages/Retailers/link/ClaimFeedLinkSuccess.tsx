import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { BenefitRow } from '../../../components/cards/BenefitRow'
import { AmountsView } from '../../../components/feedback/AmountsView'
import { useParams, useStack } from '../../../hooks/navigation'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { linkBonusOf } from '../../../store/linkedAccount/linkBonus'
import { isRetailerLinked } from '../../../store/linkedAccount/servingPartner'
import { weeklyText } from '../../../utils/points'
import { RetailerLinkSource } from '../../../utils/retailers/retailerLinks'
import { retailerNameOf } from '../../../utils/retailers/retailers'
import { ClaimOfferPage } from '../components/ClaimOfferPage'

/** After a claimed purchase, invites the user to link its retailer. */
export function ClaimFeedLinkSuccess() {
  const stack = useStack()
  const { retailer, task } = useParams<'ClaimFeedLinkSuccess'>()
  const weekly = useAmount('retailer_weekly')
  const bonus = useAppSelector((state) => linkBonusOf(state, retailer))
  const name = retailerNameOf(retailer)

  // The page stays beneath the link that it started. Once that has worked, it must not promise the bonus again.
  const isLinked = useAppSelector((state) => isRetailerLinked(state, retailer))
  const [wasLinked] = useState(isLinked)
  const isOutdated = useIsFocused() && isLinked && !wasLinked
  useEffect(() => {
    if (isOutdated) stack.goBack()
  }, [isOutdated, stack])

  const link = () =>
    stack.navigate('LinkAccountStartNew', { retailerId: retailer, source: RetailerLinkSource.CLAIM_FEED_LINK_SUCCESS })

  return (
    <ClaimOfferPage
      retailer={retailer}
      amount={task.amount}
      offer={`Earn Double by Linking ${name}`}
      detail={`Earn more on ${name} purchases when you connect your receipts`}
      accept={{ title: 'Continue', icon: 'lock-closed', onPress: link }}
      onDecline={stack.goBack}
      onClose={stack.goBack}
    >
      <AmountsView>
        {bonus > 0 && (
          <BenefitRow isBare icon="💻" text={`Get a [${bonus} pt bonus] for linking your ${name} account`} />
        )}
        <BenefitRow isBare icon="💰" text={`Earn [${weeklyText(weekly)}] for syncing`} />
      </AmountsView>
    </ClaimOfferPage>
  )
}
