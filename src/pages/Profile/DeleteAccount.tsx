import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppDispatch } from '../../store/hooks'
import { deleteAndLogOut } from './accountDeletion'
import { Deleting } from './components/Deleting'
import { DeletionWarning } from './components/DeletionWarning'
import { ExitSurvey } from './components/ExitSurvey'

export function DeleteAccount() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const [view, setView] = useState<'warning' | 'survey' | 'deleting'>('warning')

  const goBack = press(() => navigation.goBack())

  function onDeleteAccount() {
    setView('deleting')
    return dispatch(deleteAndLogOut())
  }

  if (view === 'warning') return <DeletionWarning onKeep={goBack} onDelete={press(() => setView('survey'))} />
  if (view === 'deleting') return <Deleting />
  return <ExitSurvey onClose={goBack} onDelete={press(onDeleteAccount)} />
}
