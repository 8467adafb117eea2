import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { CloseButton } from '../../components/buttons/CloseButton'
import { WIDER_HIT_SLOP } from '../../components/buttons/hitSlop'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { TypeformEmbed } from '../Surveys/shared/TypeformEmbed'
import { deleteAndLogOut, exitSurveyAddress } from './accountDeletion'
import { Deleting } from './components/Deleting'
import { DeletionWarning } from './components/DeletionWarning'

export function DeleteAccount() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const currentUser = useAppSelector((state) => state.auth.currentUser)
  const [view, setView] = useState<'warning' | 'survey' | 'deleting'>('warning')

  const goBack = press(() => navigation.goBack())

  function onDeleteAccount() {
    setView('deleting')
    return dispatch(deleteAndLogOut())
  }

  if (view === 'warning') return <DeletionWarning onKeep={goBack} onDelete={press(() => setView('survey'))} />
  if (view === 'deleting') return <Deleting />
  return (
    <Page
      scroll={false}
      contentStyle={styles.survey}
      header={<TitleBar right={<CloseButton hitSlop={WIDER_HIT_SLOP} onPress={goBack} />} />}
    >
      <TypeformEmbed url={exitSurveyAddress(currentUser)} onSubmit={press(onDeleteAccount)} />
    </Page>
  )
}

const styles = StyleSheet.create({ survey: { padding: 0 } })
