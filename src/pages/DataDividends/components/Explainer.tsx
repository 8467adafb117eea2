import { StyleSheet } from 'react-native'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { useStack } from '../../../hooks/navigation'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import type { Question } from '../explainerText'
import { QuestionCard } from './QuestionCard'

/** A page of questions and answers. */
export function Explainer({ title, questions, fade = 200 }: { title: string; questions: Question[]; fade?: number }) {
  const stack = useStack()
  return (
    <Page fade={fade} header={<TitleBar title={title} onBack={stack.goBack} />} contentStyle={styles.list}>
      {questions.map((question) => (
        <QuestionCard key={question.question} {...question} />
      ))}
    </Page>
  )
}

const { SPACER_2, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({ list: { paddingTop: SPACER_2, gap: SPACER_4 } })
