import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import gmail from '../../../assets/EmailLinking/Gmail.png'
import { ERROR_ORANGE, TaskItem } from '../../../components/cards/TaskItem'
import { AmountsView } from '../../../components/feedback/AmountsView'
import { ReadView } from '../../../components/feedback/ReadView'
import { Disc } from '../../../components/pictures/Disc'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import { getLinkedEmailAccounts } from '../../../store/emailAccounts/emailAccountsOperations'
import {
  ALL_RECEIPTS_MAX,
  EMAIL_LINKING_INCENTIVE_PTS,
  firstLinkIncentive,
  isInboxInError,
} from '../../../store/emailAccounts/emailAccountsRules'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { weeklyText, withCommas } from '../../../utils/points'
import { FixSource, trackFix } from '../../Connections/shared/repairs'

const PICTURE_SIZE = 44

/** Invites the user to link an inbox, or tells whether the linked ones sync. Fetches the inboxes at each focus. */
export function EmailLinkTaskItem({ isGamesPage = false }: { isGamesPage?: boolean }) {
  const linked = useAppSelector((state) => state.emailAccounts.linked)
  return (
    <ReadView read={getLinkedEmailAccounts} what="your inboxes">
      {linked.length > 0 ? (
        <Status hasError={linked.some(isInboxInError)} />
      ) : (
        <AmountsView>
          <Invitation isGaming={isGamesPage} />
        </AmountsView>
      )}
    </ReadView>
  )
}

function Status({ hasError }: { hasError: boolean }) {
  const navigation = useNavigation()
  const press = useOnePress()
  const state = hasError ? 'Fix Error' : 'View'

  function openAccounts() {
    if (hasError) trackFix(FixSource.INBOX_CARD, 'email')
    analytics.trackWithProperties('[EmailLinking] HomePage Email Linking Click', { state })
    navigation.navigate('Accounts')
  }

  return (
    <TaskItem
      themeType="Light"
      earnings={<Disc name="mail" size={PICTURE_SIZE} badge={hasError ? 'error' : 'check'} />}
      description="Email Receipts"
      details={hasError ? <CustomText style={styles.error}>Error, please fix</CustomText> : 'Automatically synced'}
      buttonText={state}
      onPress={press(openAccounts)}
    />
  )
}

function Invitation({ isGaming }: { isGaming: boolean }) {
  const navigation = useNavigation()
  const press = useOnePress()
  const { isExperimentEnabled: paysPerReceipt } = useExperiment('EMAIL_PURCHASE_V3')
  const weekly = useAmount('email_sync')
  const incentive = useAppSelector((state) => firstLinkIncentive(state.emailAccounts, true))
  const bonus = incentive > 0 ? withCommas(incentive) : undefined
  const points = bonus ?? (paysPerReceipt || weekly === undefined ? undefined : String(weekly))

  function link() {
    analytics.trackWithProperties('[EmailLinking] HomePage Email Linking Link CTA Click', {
      incentive: EMAIL_LINKING_INCENTIVE_PTS,
      isGaming,
    })
    navigation.navigate('EmailLogin')
  }

  return (
    <TaskItem
      themeType="Light"
      earnings={points ?? <Picture source={gmail} size={PICTURE_SIZE} />}
      earningsType={points && 'PTS'}
      description={isGaming ? 'Digital Purchases' : 'Email Receipts'}
      details={paysPerReceipt ? <PerReceipt bonus={bonus} /> : <PerWeek bonus={bonus} weekly={weekly} />}
      buttonText="Link"
      onPress={press(link)}
    />
  )
}

function PerReceipt({ bonus }: { bonus?: string }) {
  return (
    <CustomText>
      {!!bonus && <PurpleText>{bonus} PTS</PurpleText>}
      {!!bonus && ' + '}
      <PurpleText>{ALL_RECEIPTS_MAX} PTS/receipt</PurpleText>
    </CustomText>
  )
}

function PerWeek({ bonus, weekly }: { bonus?: string; weekly: number | undefined }) {
  return (
    <CustomText>
      {bonus ? <PurpleText>{bonus} pts + </PurpleText> : 'Earn '}
      <PurpleText>{weeklyText(weekly)}</PurpleText>
    </CustomText>
  )
}

const styles = StyleSheet.create({ error: { color: ERROR_ORANGE } })
