import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet } from 'react-native'
import { CloseButton } from '../../components/CloseButton'
import { CustomText } from '../../components/CustomText'
import { IconTile } from '../../components/IconTile'
import { Page } from '../../components/Page'
import { TitleBar } from '../../components/TitleBar'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { TypeformEmbed } from '../Surveys/shared/TypeformEmbed'
import { deleteAndLogOut, exitSurveyAddress } from './accountDeletion'
import { DeletionWarning } from './components/DeletionWarning'

const CLOSE_REACH = { top: 20, bottom: 20, left: 35, right: 35 }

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
  if (view === 'survey') {
    return (
      <Page
        scroll={false}
        contentStyle={styles.survey}
        header={<TitleBar right={<CloseButton hitSlop={CLOSE_REACH} onPress={goBack} />} />}
      >
        <TypeformEmbed url={exitSurveyAddress(currentUser)} onSubmit={press(onDeleteAccount)} />
      </Page>
    )
  }
  return (
    <Page background="white" contentStyle={styles.waiting}>
      <IconTile name="spinner" />
      <CustomText role="heading" style={styles.title}>
        Deleting your account and all your data...
      </CustomText>
    </Page>
  )
}

const styles = StyleSheet.create({
  survey: { padding: 0 },
  waiting: { alignItems: 'center', justifyContent: 'center', gap: semanticSpacing.SPACER_5 },
  title: { ...theme.textStyles.HEADING_MD, maxWidth: 280, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
})
