import { useState } from 'react'
import { ScrollView, StyleSheet, useWindowDimensions, View, type NativeScrollEvent } from 'react-native'
import { GradientFader } from '../../../components/gradients/GradientFader'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { useStack } from '../../../hooks/navigation'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import type { Question } from '../explainerText'
import { QuestionCard } from './QuestionCard'

const ROOM_FOR_BARS = 120
const NEAR_THE_END = 20

type Props = { title: string; questions: Question[]; fadeHeight?: number }

/** A page of questions and answers. It fades out at the bottom while there is more to read. */
export function Explainer({ title, questions, fadeHeight = 200 }: Props) {
  const stack = useStack()
  const window = useWindowDimensions()
  const [isTall, setTall] = useState(false)
  const [closeToBottom, setCloseToBottom] = useState(false)

  function follow({ nativeEvent }: { nativeEvent: NativeScrollEvent }) {
    const { layoutMeasurement, contentOffset, contentSize } = nativeEvent
    setCloseToBottom(layoutMeasurement.height + contentOffset.y >= contentSize.height - NEAR_THE_END)
  }

  return (
    <Page
      header={<TitleBar title={title} onBack={stack.goBack} />}
      scroll={false}
      edges={['top']}
      contentStyle={styles.page}
    >
      <ScrollView
        contentContainerStyle={styles.list}
        onContentSizeChange={(_, height) => height > window.height - ROOM_FOR_BARS && setTall(true)}
        scrollEventThrottle={400}
        onScroll={follow}
        // Throttling may drop the last scroll event.
        onScrollEndDrag={follow}
        onMomentumScrollEnd={follow}
      >
        {questions.map((question) => (
          <QuestionCard key={question.question} {...question} />
        ))}
      </ScrollView>
      {isTall && !closeToBottom && (
        <View testID="more-to-read">
          <GradientFader height={fadeHeight} gradientEnd={{ x: 0.5, y: 0.99 }} />
        </View>
      )}
    </Page>
  )
}

const { SPACER_2, SPACER_4, SPACER_5, SPACER_8 } = semanticSpacing

const styles = StyleSheet.create({
  page: { padding: 0 },
  list: { paddingHorizontal: SPACER_5, paddingTop: SPACER_2, paddingBottom: SPACER_8, gap: SPACER_4 },
})
