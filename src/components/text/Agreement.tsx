import type { StyleProp, TextStyle } from 'react-native'
import { settings } from '../../api/settings'
import { useOnePress } from '../../hooks/useOnePress'
import { openOutside } from '../../native/openInApp'
import { sharedStyles } from '../../theme/sharedStyles'
import { CustomText } from './CustomText'
import { SmallPrint, SmallPrintLink } from './SmallPrint'

/** The end of a sentence: a link to each of the two pages. */
export function PrivacyAndTerms() {
  const open = useOnePress()(openOutside)
  return (
    <>
      <SmallPrintLink title="Privacy Policy" onPress={() => open(settings.privacyUrl)} />
      {' and '}
      <SmallPrintLink title="Terms of Service." onPress={() => open(settings.termsUrl)} />
    </>
  )
}

/** Says that pressing the button of this title accepts the privacy policy and the terms, and opens each. */
export function Agreement({ button, style }: { button: string; style?: StyleProp<TextStyle> }) {
  return (
    <SmallPrint style={style}>
      {'By pressing '}
      <CustomText style={sharedStyles.link}>{button}</CustomText>
      {' you agree to our '}
      <PrivacyAndTerms />
    </SmallPrint>
  )
}
