import type { StackNavigationOptions } from '@react-navigation/stack'
import { BackButton } from '../../components/buttons/BackButton'
import { WIDER_HIT_SLOP } from '../../components/buttons/hitSlop'
import { TitleBar } from '../../components/layout/TitleBar'
import { TextLogo } from '../../components/pictures/TextLogo'
import type { OptionsOfScreen } from '../routeTable'
import { HeaderFrame } from './HeaderFrame'

/** The wordmark on the page's own background, and no way back. It is a `TitleBar`, so nothing jumps between the two. */
export const LOGO_HEADER: StackNavigationOptions = {
  headerShown: true,
  header: ({ options }) => (
    <HeaderFrame>
      <TitleBar
        title={<TextLogo />}
        left={options.headerLeft?.({})}
        right={options.headerRight?.({ canGoBack: false })}
      />
    </HeaderFrame>
  ),
}

/** The header of sign-in, onboarding and the change of phone number. */
export const getDefaultHeader: OptionsOfScreen = ({ navigation }) => ({
  ...LOGO_HEADER,
  headerLeft: () => <BackButton size={32} hitSlop={WIDER_HIT_SLOP} onPress={() => navigation.goBack()} />,
})
