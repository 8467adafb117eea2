/*
 * Lets the user go on to the requirements only after ticking each note. The ticked notes are kept
 * by their text, and the button is enabled when there are as many of them as there are notes.
 * Unticking one disables it again. The offer from the route is handed on unchanged.
 */
import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { useParams } from '../../hooks/navigation'
import { toggled } from '../../utils/toggled'
import { ChoiceRow } from './components/ChoiceRow'
import { ReviewPage } from './components/ReviewPage'

/**
 * Each text is at once the React key, the entry in `ticked` and part of the spoken label, so no
 * two notes may be the same.
 */
const NOTES = [
  'Only the first missed / untracked reward can be considered for support.',
  'Contact support within 72 hours of your first untracked goal or missing reward.',
  'Stop playing / using the app / offer. Continuing is at your own risk (including making in-app purchases). No further rewards will be issued by our support team.',
]

export function SupportConfirmTrackingIssuesNotes() {
  const { offer } = useParams<'SupportConfirmTrackingIssuesNotes'>()
  const navigation = useNavigation()
  const [ticked, setTicked] = useState<string[]>([])
  const next = () => navigation.navigate('SupportReviewRequirements', { offer })

  return (
    <ReviewPage
      headline="Confirm important notes on tracking issues"
      onNext={ticked.length === NOTES.length ? next : undefined}
    >
      {NOTES.map((note) => (
        <ChoiceRow
          key={note}
          kind="consent"
          label={`${ticked.includes(note) ? 'Checked' : 'Unchecked'} checkbox: ${note}`}
          isChosen={ticked.includes(note)}
          onPress={() => setTicked((notes) => toggled(notes, note))}
        >
          {note}
        </ChoiceRow>
      ))}
    </ReviewPage>
  )
}
