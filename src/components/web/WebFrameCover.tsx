import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { centred } from '../../theme/sharedStyles'
import { LoadFailure } from '../feedback/LoadFailure'
import { SlowNote } from '../feedback/SlowNote'
import { Spinner } from '../feedback/Spinner'

type Props = {
  style?: StyleProp<ViewStyle>
  /** Given once the load has failed. */
  onRetry?: () => void
}

/** Covers a web page that has not loaded. */
export const WebFrameCover = ({ style, onRetry }: Props) => (
  <View style={[styles.cover, style]}>
    {onRetry ? (
      <LoadFailure message="We couldn't load this page." onRetry={onRetry} />
    ) : (
      <>
        <Spinner />
        <SlowNote what="This page" />
      </>
    )}
  </View>
)

const styles = StyleSheet.create({
  cover: { ...StyleSheet.absoluteFill, ...centred, gap: 12, padding: 20, backgroundColor: 'white' },
})
