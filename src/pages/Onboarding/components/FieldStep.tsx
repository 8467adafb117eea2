import { useState, type ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { ErrorMessage } from '../../../components/feedback/ErrorMessage'
import { TextField } from '../../../components/inputs/TextField'
import { FormPage } from '../../../components/layout/FormPage'
import { useDelayedFocus } from '../../../hooks/useDelayedFocus'
import { useTyped } from '../../../hooks/useTyped'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import type { Question } from '../questions'
import { useQuestion } from '../useQuestion'
import { NextButton } from './NextButton'

type Props = {
  question: Question
  input: ComponentProps<typeof TextField>
  /** The answer on the user's record, as the field shows it. */
  saved: string
  errorOf: (text: string) => string | undefined
  /** Converts valid input to the server's format. */
  toAnswer?: (text: string) => string
}

/** A question with one typed answer. */
export function FieldStep({ question, input, saved, errorOf, toAnswer = (text) => text }: Props) {
  const { progress, answer, isWorking } = useQuestion(question)
  const field = useDelayedFocus()
  const [text, setText, newest] = useTyped(saved)
  const [isTouched, setTouched] = useState(false)
  const error = errorOf(text)

  function submit() {
    setTouched(true)
    if (!errorOf(newest())) void answer(toAnswer(newest()))
  }

  return (
    <FormPage
      isCentred
      progress={progress}
      title={question.title}
      footer={<NextButton disabled={!!error} isWorking={isWorking} onPress={submit} />}
    >
      <TextField
        ref={field}
        keyboardType="number-pad"
        returnKeyType="next"
        {...input}
        value={text}
        hasError={isTouched && !!error}
        onChangeText={setText}
        onBlur={() => setTouched(true)}
        onSubmitEditing={submit}
        containerStyle={styles.field}
      />
      <ErrorMessage errorValue={isTouched && error} containerStyle={sharedStyles.errorTextContainer} />
    </FormPage>
  )
}

const styles = StyleSheet.create({ field: { marginTop: semanticSpacing.SPACER_3 } })
