import { ScrollView, StyleSheet, View } from 'react-native'
import { Refresh } from '../../components/feedback/Refresh'
import { useNewAccountsPageExperiment } from '../../hooks/experiments/useNewAccountsPageExperiment'
import { theme } from '../../theme/theme'
import { ClassicAccounts } from './classic/ClassicAccounts'
import { CardLinkSettingsNew } from './sections/CardLinkSettingsNew'
import { LoadingToast } from './shared/LoadingToast'
import { useAccountLoads } from './useAccountLoads'

/** The Accounts tab: every source that can be linked, with its state and what it pays. */
export function CardLinkSettings() {
  const { isNewPage } = useNewAccountsPageExperiment()
  const refresh = useAccountLoads(isNewPage)
  return (
    <View style={styles.page}>
      <ScrollView
        testID="accounts"
        showsVerticalScrollIndicator={false}
        refreshControl={<Refresh {...refresh} />}
        contentContainerStyle={styles.content}
      >
        {isNewPage ? <CardLinkSettingsNew /> : <ClassicAccounts />}
      </ScrollView>
      <LoadingToast />
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: theme.PRIMARY_BACKGROUND_COLOR },
  // The last row can be scrolled clear of the toast.
  content: { padding: 16, paddingBottom: 64 },
})
