import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import gmailIcon from '../../../assets/EmailLinking/GmailIconwBg.png'
import { BenefitRow } from '../../../components/cards/BenefitRow'
import { ProgressBar } from '../../../components/feedback/ProgressBar'
import { MessagePage } from '../../../components/layout/MessagePage'
import { Picture } from '../../../components/pictures/Picture'
import { Agreement } from '../../../components/text/Agreement'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import {
  ALL_RECEIPTS_MAX,
  EmailPurchaseCohort,
  firstLinkIncentive,
} from '../../../store/emailAccounts/emailAccountsRules'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { getAdjustedMetricBasedOnScreenSize } from '../../../theme/screenSize'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import { withCommas } from '../../../utils/points'

/** What linking a Gmail inbox earns, and what the user agrees to. */
export function LinkEmailIntroduction({ progress, buttons }: { progress: number; buttons: ReactNode }) {
  const { isExperimentEnabled, cohortName } = useExperiment('EMAIL_PURCHASE_V3')
  const weeklyPoints = useAmount('email_sync')
  // The points table may never load.
  const paysWeekly = cohortName === EmailPurchaseCohort.AllReceiptsWithWeekly && weeklyPoints !== undefined
  const allReceipts = cohortName === EmailPurchaseCohort.AllReceiptsV3 ? 'All Receipts V3' : 'All Receipts with Weekly'
  // A user in onboarding rarely has an inbox yet, so the bonus does not wait for the list.
  const incentive = useAppSelector((state) => firstLinkIncentive(state.emailAccounts, true))
  const bonus = incentive > 0 && withCommas(incentive)

  return (
    <MessagePage
      edges={['bottom']}
      header={<ProgressBar progress={progress} />}
      picture={<Picture source={gmailIcon} size={getAdjustedMetricBasedOnScreenSize(48, 80)} />}
      title={`Get Paid for ${isExperimentEnabled ? allReceipts : 'Gmail Receipts'}`}
      message={
        <CustomText>
          Earn {bonus && <PurpleText>{bonus} pts</PurpleText>}
          {bonus && ' for setting up and '}up to <PurpleText>{ALL_RECEIPTS_MAX} pts</PurpleText>
          {paysWeekly && <PurpleText> + {weeklyPoints} pts/week</PurpleText>} per purchase
        </CustomText>
      }
      smallPrint={<Agreement button="Sign In With Gmail" />}
      footer={buttons}
    >
      <View style={styles.rows}>
        <View style={[sharedStyles.sectionDivider, styles.divider]} />
        <BenefitRow icon="🔗" text={bonus ? `Connect your Gmail and get [${bonus} points]` : 'Connect your Gmail'} />
        <BenefitRow
          icon="💰"
          text={
            paysWeekly
              ? `Earn [${weeklyPoints} pts/week] for staying connected`
              : `Earn up to [${ALL_RECEIPTS_MAX} pts/receipt]`
          }
        />
      </View>
    </MessagePage>
  )
}

const { SPACER_1, SPACER_2, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  rows: { alignSelf: 'stretch', gap: SPACER_2, marginTop: getAdjustedMetricBasedOnScreenSize(SPACER_1, SPACER_4) },
  divider: { marginBottom: SPACER_2 },
})
