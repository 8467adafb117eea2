import { useEffect, type PropsWithChildren, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import gmailIcon from '../../../assets/EmailLinking/GmailIconwBg.png'
import { Agreement } from '../../../components/text/Agreement'
import { CustomText } from '../../../components/text/CustomText'
import { Disc } from '../../../components/pictures/Disc'
import { Picture } from '../../../components/pictures/Picture'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import {
  ALL_RECEIPTS_MAX,
  EMAIL_LINKING_INCENTIVE_PTS,
  EmailPurchaseCohort,
} from '../../../store/emailAccounts/emailAccountsRules'
import { useAppDispatch, useAppSelector } from '../../../store/hooks'
import { getPointsSystemMap } from '../../../store/pointsSystem/pointsSystemOperations'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { StatementStep } from './StatementStep'

/** What linking a Gmail inbox earns, and what the user agrees to. */
export function LinkEmailIntroduction({ progress, buttons }: { progress: number; buttons: ReactNode }) {
  const dispatch = useAppDispatch()
  const { isExperimentEnabled, cohortName } = useExperiment('EMAIL_PURCHASE_V3')
  const weeklyPoints = useAppSelector((state) => state.pointsSystem.pointsSystemMap.email_sync)
  const isWeeklyCohort = cohortName === EmailPurchaseCohort.AllReceiptsWithWeekly
  // The amount is 0 until the points table has loaded, which may never happen.
  const paysWeekly = isWeeklyCohort && weeklyPoints > 0
  const allReceipts = cohortName === EmailPurchaseCohort.AllReceiptsV3 ? 'All Receipts V3' : 'All Receipts with Weekly'
  const incentive = EMAIL_LINKING_INCENTIVE_PTS.toLocaleString('en-US')

  useEffect(() => {
    if (isWeeklyCohort) void dispatch(getPointsSystemMap())
  }, [dispatch, isWeeklyCohort])

  return (
    <StatementStep
      progress={progress}
      picture={<Picture source={gmailIcon} size={80} />}
      title={`Get Paid for ${isExperimentEnabled ? allReceipts : 'Gmail Receipts'}`}
      message={
        <CustomText>
          Earn <BrandText>{incentive} pts</BrandText> for setting up and up to{' '}
          <BrandText>{ALL_RECEIPTS_MAX} pts</BrandText>
          {paysWeekly && <BrandText> + {weeklyPoints} pts/week</BrandText>} per purchase
        </CustomText>
      }
      footer={
        <>
          <Agreement button="Sign In With Gmail" />
          {buttons}
        </>
      }
    >
      <View style={styles.rows}>
        <View style={[sharedStyles.sectionDivider, styles.divider]} />
        <RowText emoji="🔗">
          Connect your Gmail and get <BrandText>{incentive} points</BrandText>
        </RowText>
        {paysWeekly ? (
          <RowText emoji="💰">
            Earn <BrandText>{weeklyPoints} pts/week</BrandText> for staying connected
          </RowText>
        ) : (
          <RowText emoji="💰">
            Earn up to <BrandText>{ALL_RECEIPTS_MAX} pts/receipt</BrandText>
          </RowText>
        )}
      </View>
    </StatementStep>
  )
}

function BrandText({ children }: PropsWithChildren) {
  return <CustomText style={sharedStyles.link}>{children}</CustomText>
}

function RowText({ emoji, children }: PropsWithChildren<{ emoji: string }>) {
  return (
    <View style={styles.row}>
      <Disc size={38}>
        <CustomText aria-hidden>{emoji}</CustomText>
      </Disc>
      <CustomText style={styles.rowText}>{children}</CustomText>
    </View>
  )
}

const { SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  rows: { alignSelf: 'stretch', gap: SPACER_2, marginTop: SPACER_4 },
  divider: { marginBottom: SPACER_2 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACER_3,
    padding: SPACER_3,
    backgroundColor: 'white',
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
  },
  rowText: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
