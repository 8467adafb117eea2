import { ScrollView, StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { CustomText } from '../../../components/CustomText'
import { Icon } from '../../../components/Icon'
import { Touchable } from '../../../components/Touchable'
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
      <View style={styles.header}>
        <CustomText role="heading" style={styles.title}>
          Pending connections
        </CustomText>
        <Touchable aria-label="Close" hitSlop={8} onPress={endErrorSession} style={styles.close}>
          <Icon name="close" size={18} />
        </Touchable>
      </View>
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

const centred = { alignItems: 'center', justifyContent: 'center' } as const

const styles = StyleSheet.create({
  content: { flex: 1, paddingHorizontal: 20, gap: 16 },
  untouchable: { pointerEvents: 'none' },
  header: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_PRIMARY },
  close: { ...centred, width: 28, height: 28, borderRadius: 14, backgroundColor: theme.colors.BG_SUBTLE },
  viewAll: { ...centred, height: 48 },
  viewAllText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_PURPLE },
})
