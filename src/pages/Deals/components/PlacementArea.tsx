import { useState, type Ref } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { Rokt, type RoktViewReference } from '../../../native/Rokt'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

/** How long the partner has to render its offers before a page says that there are none. */
export const NOTICE_AFTER = 2000

type Props = {
  ref: Ref<RoktViewReference>
  /** Shown while the partner has rendered nothing. */
  notice?: { title: string; text: string }
  /** Takes all the free height, instead of at most 600. */
  fills?: boolean
}

/** The scroll area into which the partner renders its offers. */
export function PlacementArea({ ref, notice, fills }: Props) {
  const { RoktEmbeddedView } = Rokt.views
  const [hasOffers, setHasOffers] = useState(false)
  return (
    <View style={[styles.area, !fills && styles.limited]}>
      {notice && !hasOffers && (
        <View role="status" style={styles.notice}>
          <CustomText style={styles.title}>{notice.title}</CustomText>
          <CustomText style={styles.text}>{notice.text}</CustomText>
        </View>
      )}
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View onLayout={({ nativeEvent }) => setHasOffers(nativeEvent.layout.height > 0)}>
          <RoktEmbeddedView ref={ref} placeholderName="RoktEmbedded1" />
        </View>
      </ScrollView>
    </View>
  )
}

const { SPACER_1, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  // From edge to edge, also over the padding of its page.
  area: { flex: 1, alignSelf: 'stretch', marginHorizontal: -SPACER_5 },
  limited: { maxHeight: 600 },
  content: { paddingBottom: SPACER_5 },
  notice: { position: 'absolute', top: SPACER_5, left: 0, right: 0, gap: SPACER_1, paddingHorizontal: SPACER_5 },
  title: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  text: { ...theme.textStyles.BODY_LG, color: theme.DARK_GREY, textAlign: 'center' },
})
