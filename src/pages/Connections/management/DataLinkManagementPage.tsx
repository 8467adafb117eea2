import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import appleHealth from '../../../assets/Health/AppleHealthIconStripped.png'
import googleFit from '../../../assets/Health/GoogleFitIcon.png'
import { FormButton } from '../../../components/buttons/FormButton'
import { IconButton } from '../../../components/buttons/IconButton'
import { StatusBadge } from '../../../components/icons/StatusBadge'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { Disc } from '../../../components/pictures/Disc'
import { CustomText } from '../../../components/text/CustomText'
import { useParams, type Routes } from '../../../hooks/navigation'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { APPLE_HEALTH, GOOGLE_FIT } from '../../../store/health/healthPlatforms'
import { useAppSelector } from '../../../store/hooks'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import { runCallback } from '../../../utils/callbackRegistry'
import { PlaidPointsTable } from '../../Earnings/shared/PlaidPointsTable'
import { LinkIcon } from '../shared/LinkIcon'
import { HighlightedSubtitle } from './HighlightedSubtitle'
import { needsRepair } from './needsRepair'
import { HealthSyncHistory, RetailerSyncHistory } from './SyncHistories'

type Link = Routes['DataLinkManagement']

const LOGO_SIZE = 80

/** One linked source with its recent rewards. Its opener decides what unlinking and re-linking do. */
export function DataLinkManagementPage() {
  const link = useParams<'DataLinkManagement'>()
  const navigation = useNavigation()
  const trackedPress = useTrackedPress()
  const isBroken = useAppSelector((state) => needsRepair(state, link))

  const press = (control: string, work: () => unknown) =>
    trackedPress(`[Data Link Management] ${control} clicked`, work, {
      accountType: link.accountType,
      source: link.analyticsSource,
    })

  function unlink() {
    navigation.goBack()
    runCallback(link.unlinkCallback)
  }

  return (
    <Page
      header={
        <>
          <TitleBar
            onBack={press('Back', () => navigation.goBack())}
            right={<IconButton name="trash-outline" label="Unlink" onPress={press('Unlink', unlink)} />}
          />
          <View style={styles.header}>
            <Logo link={link} isBroken={isBroken} />
            <CustomText role="heading" style={styles.title}>
              {link.title}
            </CustomText>
            <HighlightedSubtitle text={link.subtitle} />
          </View>
          <View style={[sharedStyles.sectionDivider, styles.divider]} />
        </>
      }
      footer={
        isBroken && (
          <FormButton
            isPrimary
            fillColor={theme.colors.BG_DANGER}
            title="Reverify Account"
            onPress={press('Relink', () => runCallback(link.relinkCallback))}
          />
        )
      }
    >
      <History {...link} />
    </Page>
  )
}

/** The pictures of the health platforms that their openers pass have the error badge drawn in. */
const REPAIRED = { apple_health: appleHealth, google_fit: googleFit, plaid: undefined, retailer: undefined }

function Logo({ link, isBroken }: { link: Link; isBroken: boolean }) {
  const { accountType } = link
  const repaired = isBroken ? undefined : REPAIRED[accountType]
  const image = repaired ?? link.image
  const imageBackground = link.imageBackground || !!repaired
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
      {isBroken && !hasOwnBadge && <StatusBadge status="error" on={LOGO_SIZE} />}
    </View>
  )
}

function History({ accountType, retailer }: Link) {
  if (accountType === 'plaid') return <PlaidPointsTable />
  if (accountType === 'retailer') return !!retailer && <RetailerSyncHistory retailer={retailer} />
  return <HealthSyncHistory platform={accountType === 'apple_health' ? APPLE_HEALTH : GOOGLE_FIT} />
}

const styles = StyleSheet.create({
  header: { alignItems: 'center', gap: 8, paddingHorizontal: 20, paddingBottom: 20 },
  title: { ...theme.textStyles.HEADING_MD, marginTop: 4, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  divider: { marginHorizontal: 20 },
})
