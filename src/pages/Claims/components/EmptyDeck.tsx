import { useContext, type ReactNode } from 'react'
import { Animated, StyleSheet, View } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Shimmer } from '../../../components/feedback/Shimmer'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { SLOW_AFTER } from '../../../hooks/loader'
import { useAnnouncement } from '../../../hooks/useAnnouncement'
import { useHasWaited } from '../../../hooks/useHasWaited'
import { useHasRead } from '../../../store/hooks'
import { getPolicyAuths } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import { getTasks } from '../../../store/task/taskOperations'
import { theme } from '../../../theme/theme'
import { ClaimsLoadContext } from '../shared/ClaimsLoadContext'
import { LinkMoreOptionsContext } from '../shared/LinkMoreOptionsContext'
import { EMPTY_FADE_MS } from '../useDeck'
import { BUTTON_HEIGHT, CARD_HEIGHT, deckStyles } from './deckStyles'
import { useAnimatedTo } from './useAnimatedTo'

const DOLLARS = [
  { opacity: 0.6, tilt: -24 },
  { opacity: 0.8, tilt: -8 },
  { opacity: 1, tilt: 10 },
]

const TITLES = { slow: 'Still loading your claims', failed: "Your claims didn't load" }

/** Covers the panel when it has no card. While the last one is leaving, it fades in. */
export function EmptyDeck({ isLastLeaving }: { isLastLeaving: boolean }) {
  const opacity = useAnimatedTo({ from: isLastLeaving ? 0 : 1, to: 1, duration: EMPTY_FADE_MS })
  const hasTasks = useHasRead(getTasks)
  // Whoever has not decided on personalized ads yet gets a claim for that.
  const hasConsents = useHasRead(getPolicyAuths)
  const hasWaited = useHasWaited(SLOW_AFTER, hasTasks && !hasConsents)
  return (
    <Animated.View style={[deckStyles.table, styles.cover, { opacity }]}>
      {hasTasks && (hasConsents || hasWaited) ? <AllClaimed isDisabled={isLastLeaving} /> : <NotLoaded />}
    </Animated.View>
  )
}

// "Link More" appears where the last card was just tapped, so it ignores presses until the fade has ended.
function AllClaimed({ isDisabled }: { isDisabled: boolean }) {
  const openLinkMoreOptions = useContext(LinkMoreOptionsContext)
  const title = 'All PTS claimed'
  useAnnouncement(isDisabled && title)
  return (
    <>
      <Message emoji="😌" title={title} detail="Keep up the great work." />
      <Footer label="Link More" isDisabled={isDisabled} onPress={openLinkMoreOptions}>
        {DOLLARS.map(({ opacity, tilt }) => (
          <Picture key={tilt} name="dollar" size={56} tilt={tilt} style={[styles.dollar, { opacity }]} />
        ))}
      </Footer>
    </>
  )
}

function NotLoaded() {
  const load = useContext(ClaimsLoadContext)
  if (load?.status !== 'slow' && load?.status !== 'failed') {
    const color = theme.colors.PURPLE_100
    return (
      <>
        <Shimmer height={CARD_HEIGHT} radius={theme.CONTAINER_BORDER_RADIUS} color={color} />
        <Shimmer height={BUTTON_HEIGHT} radius={theme.SMALL_BUTTON_RADIUS} color={color} />
      </>
    )
  }
  return (
    <>
      <Message emoji="📡" title={TITLES[load.status]} detail="Check your connection." />
      <Footer label="Try Again" onPress={load.retry} />
    </>
  )
}

function Message({ emoji, title, detail }: { emoji: string; title: string; detail: string }) {
  return (
    <View style={deckStyles.card}>
      <View aria-hidden style={deckStyles.badge}>
        <CustomText style={deckStyles.emoji}>{emoji}</CustomText>
      </View>
      <View style={deckStyles.words}>
        <CustomText style={deckStyles.title}>{title}</CustomText>
        <CustomText style={deckStyles.detail}>{detail}</CustomText>
      </View>
    </View>
  )
}

type FooterProps = { label: string; isDisabled?: boolean; onPress: () => void; children?: ReactNode }

function Footer({ label, isDisabled, onPress, children }: FooterProps) {
  return (
    <View style={styles.footer}>
      {children}
      <Touchable
        activeOpacity={0.8}
        disabled={isDisabled}
        onPress={() => onPress()}
        style={[deckStyles.button, children ? styles.besidePictures : styles.alone]}
      >
        <CustomText style={deckStyles.buttonText}>{label}</CustomText>
      </Touchable>
    </View>
  )
}

const styles = StyleSheet.create({
  cover: { position: 'absolute', top: 0, left: 0, right: 0 },
  footer: { height: BUTTON_HEIGHT, flexDirection: 'row', alignItems: 'flex-end' },
  dollar: { marginRight: -26 },
  besidePictures: { width: 132, marginLeft: 'auto' },
  alone: { flex: 1 },
})
