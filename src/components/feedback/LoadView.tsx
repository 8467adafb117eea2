import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import type { Load } from '../../hooks/useLoad'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { inBrowser } from '../../utils/platform'
import { LoadFailure } from './LoadFailure'
import { Spinner } from './Spinner'

type Props = {
  load: Load
  /** Completes "We couldn't load …", as in "your cash outs". */
  what: string
  /** True when the children have something to show already, such as a stored list. */
  hasContent?: boolean
  spinnerSize?: 'large'
  /** Replaces the spinner, for example with `Shimmer` blocks. */
  placeholder?: ReactNode
  /** Of the box around the spinner and the messages. `{ flex: 1 }` centres them in a page. */
  style?: StyleProp<ViewStyle>
  children?: ReactNode
}

/** Renders the state of a `useLoad`. Content that could not be refreshed stays, below the message. */
export function LoadView({ load, what, hasContent, spinnerSize, placeholder, style, children }: Props) {
  const { status, hasLoaded, retry } = load
  const showsContent = hasLoaded || hasContent
  const box = showsContent ? styles.aboveContent : [styles.alone, style]

  function renderStatus() {
    if (status === 'failed' || status === 'slow') {
      const message = status === 'slow' ? `Loading ${what} is taking longer than usual.` : `We couldn't load ${what}.`
      return (
        <View aria-live={inBrowser ? 'polite' : undefined} style={box}>
          {status === 'slow' && !showsContent && <Spinner size={spinnerSize} />}
          <LoadFailure message={message} onRetry={() => void retry()} />
        </View>
      )
    }
    if (showsContent) return null
    if (placeholder !== undefined) return placeholder
    return (
      <View style={box}>
        <Spinner size={spinnerSize} />
      </View>
    )
  }

  return (
    <>
      {renderStatus()}
      {showsContent && children}
    </>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  alone: { minHeight: 136, paddingHorizontal: SPACER_4, justifyContent: 'center', gap: SPACER_3 },
  aboveContent: { paddingTop: SPACER_3, paddingHorizontal: SPACER_4 },
})
