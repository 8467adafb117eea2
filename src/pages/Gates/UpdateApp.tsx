import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import { config } from '../../api/config'
import { FormButton } from '../../components/buttons/FormButton'
import { useOnePress } from '../../hooks/useOnePress'
import { AddressOpener } from '../../native/AddressOpener'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { Gate } from './Gate'

function openStorePage() {
  analytics.track('Click on Update App Link')
  return guarded('openStorePage', () => AddressOpener.open(config.STORE_PAGE_URL))
}

export function UpdateApp() {
  const press = useOnePress()
  return (
    <Gate
      heading="Time for an upgrade!"
      message="This version of the Zuvi app is no longer supported. Update now to continue and access our latest features."
    >
      <View style={styles.button}>
        <FormButton isPrimary title="Update Now" onPress={press(openStorePage)} />
      </View>
    </Gate>
  )
}

const styles = StyleSheet.create({ button: { alignSelf: 'stretch', marginTop: semanticSpacing.SPACER_5 } })
