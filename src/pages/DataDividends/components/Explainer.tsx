import { StyleSheet } from 'react-native'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { useStack } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import type { Question } from '../explainerText'
import { QuestionCard } from './QuestionCard'

/** A page of questions and answers. */
export function Explainer({ title, questions }: { title: string; questions: Question[] }) {
  const stack = useStack()
  const press = useOnePress()
  return (
    <Page header={<TitleBar title={title} onBack={press(stack.goBack)} />} contentStyle={styles.list}>
      {questions.map((question) => (
        <QuestionCard key={question.question} {...question} />
      ))}
    </Page>
  )
}

const { SPACER_2, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({ list: { paddingTop: SPACER_2, gap: SPACER_4 } })
