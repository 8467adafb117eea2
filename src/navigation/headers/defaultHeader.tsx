import type { StackNavigationOptions } from '@react-navigation/stack'
import { BackButton } from '../../components/buttons/BackButton'
import { TextLogo } from '../../components/pictures/TextLogo'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import type { OptionsOfScreen } from '../routeTable'

const ARROW_REACH = { top: 20, bottom: 20, left: 35, right: 35 }

/** The wordmark on the page's own background, and no way back. */
export const LOGO_HEADER: StackNavigationOptions = {
  headerShown: true,
  headerStyle: { backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
  headerShadowVisible: false,
  headerTitleAlign: 'center',
  headerTitle: () => <TextLogo />,
  headerLeft: () => null,
}

/** The header of sign-in, onboarding and the change of phone number. */
export const getDefaultHeader: OptionsOfScreen = ({ navigation }) => ({
  ...LOGO_HEADER,
  headerLeft: () => (
    <BackButton
      size={32}
      hitSlop={ARROW_REACH}
      style={{ marginLeft: semanticSpacing.SPACER_3 }}
      // The header of a page that is sliding out still takes presses.
      onPress={() => navigation.isFocused() && navigation.goBack()}
    />
  ),
})
