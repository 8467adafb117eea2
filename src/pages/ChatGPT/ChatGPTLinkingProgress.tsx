import { useEffect, useState } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { FormButton } from '../../components/buttons/FormButton'
import { ProgressBar } from '../../components/feedback/ProgressBar'
import { Spinner } from '../../components/feedback/Spinner'
import { Icon, type IconName } from '../../components/icons/Icon'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { Disc } from '../../components/pictures/Disc'
import { CustomText } from '../../components/text/CustomText'
import { toFirst, useParams, useStack, whenInFront } from '../../hooks/navigation'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { clearCurrentSession } from '../../store/chatGPT/chatGPTSection'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { inBrowser } from '../../utils/platform'
import { refreshAccounts } from './refreshAccounts'

const MINIMUM_FILL = 0.1

/** Says why a link failed. "Try Again" returns to the flow's first page, where the user starts a new sign-in. */
export function ChatGPTLinkingProgress() {
  const stack = useStack()
  const dispatch = useAppDispatch()
  const [error, setError] = useState(useParams<'ChatGPTLinkingProgress'>().error)
  const linkError = useAppSelector((state) => state.chatGPT.linkError)
  const failure = error || linkError
  const entrance = useEntrance()

  const retry = useTrackedPress()('[ChatGPT] User Retry From Progress', async () => {
    setError('')
    dispatch(clearCurrentSession())
    await dispatch(refreshAccounts({ withUser: true }))
    whenInFront(stack, () => toFirst(stack))
  })

  return (
    <Animated.View style={[styles.page, entrance]}>
      {failure ? (
        <WaitingPage
          picture={onDisc('alert-circle', theme.ERROR_COLOR)}
          title="Connection Failed"
          message={failure}
          footer={<FormButton isPrimary title="Try Again" onPress={retry} />}
        />
      ) : (
        <WaitingPage
          picture={onDisc('hourglass-outline', theme.ZUVI_PURPLE)}
          title="Connecting to ChatGPT"
          message="Initializing..."
        >
          <View style={styles.progress}>
            <ProgressBar progress={MINIMUM_FILL} />
            <CustomText style={styles.percent}>0%</CustomText>
            <Spinner size="large" />
          </View>
        </WaitingPage>
      )}
    </Animated.View>
  )
}

function useEntrance() {
  const [opacity] = useState(() => new Animated.Value(0))
  const [scale] = useState(() => new Animated.Value(0.8))
  useEffect(() => {
    const useNativeDriver = !inBrowser
    Animated.parallel([
      Animated.timing(opacity, { toValue: 1, duration: 500, useNativeDriver }),
      Animated.spring(scale, { toValue: 1, tension: 50, friction: 7, useNativeDriver }),
    ]).start()
  }, [opacity, scale])
  return { opacity, transform: [{ scale }] }
}

const onDisc = (name: IconName, color: string) => (
  <Disc size={120}>
    <Icon name={name} size={80} color={color} />
  </Disc>
)

const styles = StyleSheet.create({
  page: { flex: 1 },
  progress: { width: 240, alignItems: 'center', gap: semanticSpacing.SPACER_3 },
  percent: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
})
