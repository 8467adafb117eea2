import { ScrollView, StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { nav } from '../../../hooks/navigation'
import { theme } from '../../../theme/theme'
import { MOST_CARDS } from '../drawerRules'
import type { ConnectionError } from '../shared/connectionErrors'
import { usePendingConnectionsDrawer } from '../shared/usePendingConnectionsDrawer'
import { ConnectionErrors } from './ConnectionErrors'

export function PendingConnectionsDrawerContent({ errors }: { errors: ConnectionError[] }) {
  const { isOpen, endErrorSession } = usePendingConnectionsDrawer()

  function viewAll() {
    analytics.trackWithProperties('[Connection Errors] View All Clicked', { source: 'connection_errors_drawer' })
    nav.navigate('Accounts')
    endErrorSession()
  }

  return (
    // While it slides away, a second tap must not start a second repair.
    <View style={[styles.content, !isOpen && styles.untouchable]}>
      <ScrollView showsVerticalScrollIndicator={false} bounces={false}>
        <ConnectionErrors errors={errors.slice(0, MOST_CARDS)} />
        {errors.length > MOST_CARDS && (
          <Touchable onPress={viewAll} style={styles.viewAll}>
            <CustomText style={styles.viewAllText}>View all</CustomText>
          </Touchable>
        )}
      </ScrollView>
    </View>
  )
}

const styles = StyleSheet.create({
  content: { flex: 1, paddingHorizontal: 16 },
  untouchable: { pointerEvents: 'none' },
  viewAll: { height: 48, alignItems: 'center', justifyContent: 'center' },
  viewAllText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_PURPLE },
})
