import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import type { TaskRecord } from '../../api/records/task'
import { TitleBar } from '../../components/layout/TitleBar'
import { Disc } from '../../components/pictures/Disc'
import { OpenedGift } from '../../components/pictures/OpenedGift'
import { CustomText } from '../../components/text/CustomText'
import { useParams } from '../../hooks/navigation'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { BonusOffersPage } from './components/BonusOffersPage'
import { detailsOf } from './shared/dealParams'

export function ClaimFeedItemRoktDealPage() {
  const { task, hasSeenClaimFeedDeal, ...deal } = useParams<'ClaimFeedItemRoktDealPage'>()
  const navigation = useNavigation()
  // The page opens before the claim is answered. A failure shows a flash, which "Success!" must not contradict.
  const isClaimed = useAppSelector((state) => state.task.claimedIds.includes(task.id))

  return (
    <BonusOffersPage
      placement="RoktClaimFeed"
      details={detailsOf(deal, {
        amount: task.Transaction?.amount || undefined,
        merchantName: task.description,
        design: 'v2',
      })}
      wasSeen={hasSeenClaimFeedDeal}
      occasion="claim"
      header={<TitleBar onClose={() => navigation.navigate('Home')} />}
    >
      {isClaimed ? <Claimed task={task} /> : <OpenedGift />}
    </BonusOffersPage>
  )
}

function Claimed({ task }: { task: TaskRecord }) {
  return (
    <View style={styles.success}>
      <Disc name="check" />
      <CustomText role="heading" style={styles.title}>
        Success!
      </CustomText>
      <CustomText style={styles.text}>
        You just claimed <CustomText style={styles.points}>{task.amount} pts</CustomText> from {task.description}!
      </CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  success: { alignItems: 'center', gap: semanticSpacing.SPACER_2 },
  title: { ...theme.textStyles.HEADING_LG, color: theme.colors.TEXT_PRIMARY },
  text: { ...theme.textStyles.BODY_LG, color: theme.DARK_GREY, textAlign: 'center', maxWidth: 240 },
  points: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_BRAND },
})
