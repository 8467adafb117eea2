import { useNavigation } from '@react-navigation/native'
import { ScrollView, StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { IconButton } from '../../../components/buttons/IconButton'
import { StatusBadge } from '../../../components/icons/StatusBadge'
import { ScrollEdge } from '../../../components/layout/ScrollEdge'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { Disc } from '../../../components/pictures/Disc'
import { CustomText } from '../../../components/text/CustomText'
import { useParams, type Routes } from '../../../hooks/navigation'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { runCallback } from '../../../utils/callbackRegistry'
import { pause } from '../../../utils/time'
import { PlaidPointsTable } from '../../Earnings/shared/PlaidPointsTable'
import { Highlighted } from '../components/HighlightedSubtitle'
import { splitAtRewards } from '../pointAmounts'
import { LinkIcon } from '../shared/LinkIcon'
import { HealthSyncHistory, RetailerSyncHistory } from './SyncHistories'

type Link = Routes['DataLinkManagement']

const ACTION_DELAY_MS = 100
const LOGO_SIZE = 80

/** One linked source with its recent rewards. Its opener decides what unlinking and re-linking do. */
export function DataLinkManagementPage() {
  const link = useParams<'DataLinkManagement'>()
  const navigation = useNavigation()
  const trackedPress = useTrackedPress()

  const press = (control: string, work: () => unknown) =>
    trackedPress(`[Data Link Management] ${control} clicked`, work, {
      accountType: link.accountType,
      source: link.analyticsSource,
    })

  const runSoon = (callbackId: string) => pause(ACTION_DELAY_MS).then(() => runCallback(callbackId))

  function unlink() {
    navigation.goBack()
    return runSoon(link.unlinkCallback)
  }

  return (
    <Page
      scroll={false}
      contentStyle={styles.content}
      header={
        <TitleBar
          onBack={press('Back', () => navigation.goBack())}
          right={<IconButton name="trash-outline" label="Unlink" onPress={press('Unlink', unlink)} />}
        />
      }
      footer={
        link.showRelinkButton !== false && (
          <FormButton
            isPrimary
            fillColor={theme.colors.BG_DANGER}
            title="Reverify Account"
            onPress={press('Relink', () => runSoon(link.relinkCallback))}
          />
        )
      }
    >
      <View style={styles.header}>
        <Logo {...link} />
        <CustomText role="heading" style={styles.title}>
          {link.title}
        </CustomText>
        <CustomText style={styles.subtitle}>
          <Highlighted pieces={splitAtRewards(link.subtitle)} />
        </CustomText>
      </View>
      <View style={sharedStyles.sectionDivider} />
      <ScrollEdge>
        <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.body}>
          <History {...link} />
        </ScrollView>
      </ScrollEdge>
    </Page>
  )
}

/** With an error badge, unless the link works and so has nothing to reverify. */
function Logo({ image, imageBackground, accountType, showRelinkButton = true }: Link) {
  const hasOwnBadge = accountType === 'apple_health' || accountType === 'google_fit'
  return (
    <View>
      {imageBackground || !image ? (
        <Disc size={LOGO_SIZE} name={accountType === 'plaid' ? 'bank' : undefined}>
          {!!image && <LinkIcon icon={image} size={62} scale={1} />}
        </Disc>
      ) : (
        <LinkIcon icon={image} size={LOGO_SIZE} scale={1} />
      )}
      {showRelinkButton && !hasOwnBadge && <StatusBadge status="error" on={LOGO_SIZE} />}
    </View>
  )
}

function History({ accountType, retailer }: Link) {
  if (accountType === 'plaid') return <PlaidPointsTable />
  if (accountType === 'retailer') return !!retailer && <RetailerSyncHistory retailer={retailer} />
  return <HealthSyncHistory accountType={accountType} />
}

const styles = StyleSheet.create({
  content: { paddingVertical: 0 },
  header: { alignItems: 'center', gap: 8, paddingBottom: 20 },
  title: { ...theme.textStyles.HEADING_MD, marginTop: 4, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  subtitle: {
    ...theme.textStyles.BODY_MD,
    width: '80%',
    lineHeight: 18,
    color: theme.NEAR_BLACK_60,
    textAlign: 'center',
  },
  body: { paddingVertical: 20 },
})
