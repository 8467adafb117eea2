import { useIsFocused } from '@react-navigation/native'
import { useEffect, useEffectEvent, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { Spinner } from '../../components/feedback/Spinner'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { CustomText } from '../../components/text/CustomText'
import { Points } from '../../components/text/Points'
import { useLeaveOnBack } from '../../hooks/useLeaveOnBack'
import { retried } from '../../store/freshFetch'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { getTasks } from '../../store/task/taskOperations'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { SimpleClaimFeed } from '../Claims/shared/SimpleClaimFeed'
import { firstAppRewards } from './firstAppRewards'
import { useAppUsageStep } from './useAppUsageStep'

const UPLOAD_TIMEOUT = 10 * SECOND
const TASKS_TIMEOUT = 5 * SECOND

/** Waits for the first upload, then lists the rewards that it earned. */
export function OnboardingAndroidDataUsageAccessSuccessClaim() {
  const dispatch = useAppDispatch()
  const isFocused = useIsFocused()
  const { isOnboarding, press, goOn, track } = useAppUsageStep()
  const status = useAppSelector((state) => state.appUsage.storeAppUsageRequestStatus)
  const lastUpload = useAppSelector((state) => state.appUsage.lastFetchDate)
  const points = useAppSelector((state) => state.auth.currentUser.points)
  const pendingPoints = useAppSelector((state) => state.task.pendingPoints)
  const tasks = firstAppRewards(useAppSelector((state) => state.task.currentTasks))
  const [hasFetchedTasks, setFetchedTasks] = useState(false)
  const [hasClaimFailed, setClaimFailed] = useState(false)

  const isUploading = status === 'IN_PROGRESS' || status === 'NOT_STARTED'

  const leave = useEffectEvent(() => void goOn('Home'))
  useLeaveOnBack(() => void goOn('Home'), !isOnboarding)

  useEffect(() => {
    if (!isFocused || !isUploading) return
    const timer = setTimeout(() => leave(), UPLOAD_TIMEOUT)
    return () => clearTimeout(timer)
  }, [isFocused, isUploading])

  useEffect(() => {
    if (status === 'ERROR') leave()
    if (status === 'SUCCESS')
      void waitAtMost(TASKS_TIMEOUT, dispatch(retried(getTasks()))).then(() => setFetchedTasks(true))
    // An upload that Home has started may end first, and each can bring rewards.
  }, [dispatch, status, lastUpload])

  if (isUploading) return <WaitingPage title="Fetching Data..." />

  function finish() {
    track('[AndroidAppDataUsageOptIn] - Success Claim')
    return goOn('Home')
  }

  // An empty list reads "All points claimed!", which is not true while the new rewards are still loading.
  const isLoading = status === 'SUCCESS' && !hasFetchedTasks && tasks.length === 0
  // A reward that could not be claimed waits on Home, and must not keep a new user out of the app.
  const mayLeave = !isLoading && (hasClaimFailed || tasks.every(({ isCompleted }) => isCompleted))

  return (
    <Page
      scroll={false}
      header={
        <TitleBar
          right={!isOnboarding && <Points points={points} pendingPoints={pendingPoints} interactive={false} />}
        />
      }
      footer={mayLeave && <FormButton isPrimary title={isOnboarding ? 'Continue' : 'Done'} onPress={press(finish)} />}
    >
      <CustomText role="heading" style={styles.title}>
        Screen time linked! Claim your first app rewards
      </CustomText>
      <CustomText style={styles.text}>Here are rewards on some of your recent apps.</CustomText>
      {isLoading ? (
        <View style={styles.loading}>
          <Spinner />
        </View>
      ) : (
        <SimpleClaimFeed tasks={tasks} onClaimFailed={() => setClaimFailed(true)} />
      )}
    </Page>
  )
}

const { SPACER_2, SPACER_8 } = semanticSpacing

const styles = StyleSheet.create({
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY },
  text: { ...theme.textStyles.BODY_LG, marginTop: SPACER_2, color: theme.colors.TEXT_SECONDARY },
  loading: { marginTop: SPACER_8 },
})
