import { DrawerActions, useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { Keyboard, StyleSheet, View } from 'react-native'
import { BackButton } from '../../components/buttons/BackButton'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { useOnePress } from '../../hooks/useOnePress'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { NotificationsButton } from './components/NotificationsButton'
import { ProfileForm } from './components/ProfileForm'

const BACK_HIT_SLOP = { top: 40, bottom: 50, left: 50, right: 150 }

export function EditProfile() {
  const navigation = useNavigation()
  const press = useOnePress()
  // The page stays mounted behind the drawer. A form with a new key starts from the stored values again.
  const [visit, setVisit] = useState(0)

  function leave() {
    Keyboard.dismiss()
    setVisit(visit + 1)
    navigation.dispatch(DrawerActions.openDrawer())
  }

  return (
    <Page
      contentStyle={styles.content}
      header={
        <>
          <TitleBar
            title="Account Information"
            left={<BackButton size={30} hitSlop={BACK_HIT_SLOP} onPress={press(leave)} />}
          />
          <CustomText style={styles.hint}>Tap fields to edit your information</CustomText>
        </>
      }
    >
      <ProfileForm key={visit} />
      <View style={styles.button}>
        <NotificationsButton />
      </View>
    </Page>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  hint: {
    ...theme.textStyles.BODY_MD,
    marginTop: -SPACER_3,
    textAlign: 'center',
    color: theme.colors.TEXT_SECONDARY,
    pointerEvents: 'none',
  },
  content: { gap: SPACER_4 },
  button: { marginTop: 'auto' },
})
