import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import gmailIcon from '../../../assets/EmailLinking/GmailIconwBg.png'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { PageIntro } from '../../../components/text/PageIntro'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { openInApp } from '../../../native/openInApp'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { helpUrls } from './helpUrls'

/** Asks what went wrong with the Gmail sign-in, and leads to the help that fits. */
export function EmailHelpPage() {
  const navigation = useNavigation()
  const press = useTrackedPress()
  // Has a guard of its own, so that it works while a browser is not responding.
  const close = useTrackedPress()('[EmailLinking] Close EmailLinkingHelp page', () => navigation.goBack())

  async function read(url: string) {
    await openInApp(url)
    navigation.navigate('EmailLinkHelpWelcomeBack', { url })
  }

  return (
    <Page header={<TitleBar onClose={close} />} contentStyle={styles.content}>
      <PageIntro picture={<Picture source={gmailIcon} size={80} />} title="What issue did you run into?" />
      <View style={styles.choices}>
        <CustomText style={styles.prompt}>Select your issue :</CustomText>
        <Choice
          title="Email/Password not working"
          onPress={press('[EmailLinking] Help page Clicked on Password', () => read(helpUrls.password))}
        />
        <Choice
          title="I got stuck on 2-Step Verification"
          onPress={press('[EmailLinking] Help page 2FA clicked', () => read(helpUrls.twoStepVerification))}
        />
        <Choice
          title="I got stuck on App Password"
          onPress={press('[EmailLinking] Help page App password Clicked', () =>
            navigation.navigate('EmailLinkHelpAppPasswordOne'),
          )}
        />
        <Choice
          title="Other / I'm not sure"
          onPress={press('[EmailLinking] Other Issues Clicked', () => navigation.navigate('EmailLinkOtherIssues'))}
        />
      </View>
    </Page>
  )
}

function Choice({ title, onPress }: { title: string; onPress: () => void }) {
  return (
    <Touchable onPress={() => onPress()} style={styles.choice}>
      <CustomText style={styles.choiceTitle}>{title}</CustomText>
      <Icon name="chevron-forward" size={18} color={theme.colors.ICON_SECONDARY} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  content: { paddingTop: 0 },
  choices: { gap: semanticSpacing.SPACER_3 },
  prompt: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY },
  choice: {
    minHeight: theme.PRIMARY_BUTTON_HEIGHT,
    flexDirection: 'row',
    alignItems: 'center',
    paddingHorizontal: semanticSpacing.SPACER_4,
    borderWidth: 1,
    borderColor: theme.colors.BORDER_DEFAULT,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  choiceTitle: { ...theme.textStyles.BODY_MD_STRONG, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
