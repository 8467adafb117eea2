import { useState, type ReactNode } from 'react'
import { View } from 'react-native'
import { FormPage } from '../../../components/layout/FormPage'
import type { Choice } from '../questions'
import { ChoiceRow } from './ChoiceRow'
import { NextButton } from './NextButton'

type Props = {
  progress: number
  title: string
  choices: Choice[]
  smallPrint?: ReactNode
  /** The answer is being saved, so it cannot be changed. */
  isWorking: boolean
  onNext: (value: string) => void
}

/** A question with one answer out of a list. Nothing is chosen when it opens. */
export function ChoiceStep({ progress, title, choices, smallPrint, isWorking, onNext }: Props) {
  const [chosen, setChosen] = useState('')
  const footer = <NextButton disabled={!chosen} isWorking={isWorking} onPress={() => onNext(chosen)} />
  return (
    <FormPage
      isCentred
      progress={progress}
      title={title}
      smallPrint={smallPrint}
      // On a small phone it lies out of sight, and "Next" agrees to it.
      fade={smallPrint ? 40 : 0}
      footer={footer}
    >
      <View role="radiogroup" aria-label={title}>
        {choices.map(({ label, value }) => (
          <ChoiceRow
            key={value}
            role="radio"
            label={label}
            isChosen={value === chosen}
            disabled={isWorking}
            onPress={() => setChosen(value)}
          />
        ))}
      </View>
    </FormPage>
  )
}
