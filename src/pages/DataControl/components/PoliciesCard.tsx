import type { ReactNode } from 'react'
import { View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { settings } from '../../../api/settings'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { openInApp, openOutside } from '../../../native/openInApp'
import { cardStyles } from './cardStyles'

function showBrowser() {
  analytics.track('Data Privacy Center Browser Opened')
  return openInApp(settings.privacyChoicesUrl, { dismissButtonStyle: 'cancel' })
}

const POLICIES = [
  { title: 'Terms & Conditions', open: () => openOutside(settings.termsUrl) },
  { title: 'Privacy Policy', open: () => openOutside(settings.privacyUrl) },
  { title: 'Your Privacy Choices', open: showBrowser },
]

/** Children are rendered below the policies. */
export function PoliciesCard({ children }: { children?: ReactNode }) {
  const press = useOnePress()
  return (
    <View style={cardStyles.card}>
      <View style={cardStyles.row}>
        <CustomText role="heading" style={cardStyles.heading}>
          Data Policies
        </CustomText>
      </View>
      {POLICIES.map(({ title, open }) => (
        <Touchable key={title} aria-label={title} onPress={press(open)} style={[cardStyles.row, cardStyles.divided]}>
          <CustomText style={cardStyles.label}>{title}</CustomText>
          <Icon name="arrow-forward" size={18} />
        </Touchable>
      ))}
      {children}
    </View>
  )
}
