import { useNavigation } from '@react-navigation/native'
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { IconButton } from '../../components/buttons/IconButton'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { Sheet, type SheetHandle } from '../../components/sheets/Sheet'
import { CustomText } from '../../components/text/CustomText'
import { useParams } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useToggle } from '../../hooks/useToggle'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { sharedStyles } from '../../theme/sharedStyles'
import { openPartnerPage } from '../Savings/shared/partnerBrowser'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { applyAddress, gigTitled } from './gigRules'

export function GigworkDetailView() {
  const navigation = useNavigation()
  const press = useOnePress()
  const notice = useRef<SheetHandle>(null)
  const userId = useAppSelector(({ auth }) => auth.currentUser.id)
  const job = gigTitled(useParams<'GigworkDetailView'>().gigTitle)

  async function apply() {
    analytics.trackWithProperties('Gigwork Apply Link Clicked', { job: job.title })
    await openPartnerPage(applyAddress(job, userId), { dismissButtonStyle: 'close' })
    if (navigation.isFocused()) notice.current?.open()
  }

  function closeNotice() {
    analytics.track('Gigwork Got It Button Clicked')
    notice.current?.close()
  }

  return (
    <Page
      header={
        <>
          <TitleBar title={job.title} onBack={() => navigation.goBack()} />
          <View style={sharedStyles.sectionDivider} />
        </>
      }
      contentStyle={savingsStyles.list}
      footer={<FormButton isPrimary title="Apply" onPress={() => press(apply)()} />}
    >
      <View style={[savingsStyles.card, styles.summary]}>
        <CustomText role="heading" style={savingsStyles.title}>
          Summary
        </CustomText>
        <CustomText style={savingsStyles.text}>{job.summary}</CustomText>
      </View>
      <View style={[savingsStyles.card, savingsStyles.list]}>
        {Object.entries({ Pay: job.pay, Hours: job.hours, Location: job.location }).map(([label, value]) => (
          <View key={label} style={savingsStyles.row}>
            <CustomText style={[savingsStyles.text, savingsStyles.main]}>{label}</CustomText>
            <CustomText style={savingsStyles.accent}>{value}</CustomText>
          </View>
        ))}
      </View>
      <Collapsible title="Description" text={job.description} />
      <Collapsible title="Qualifications" text={job.appReqs} />

      <Sheet ref={notice} label="After applying" header="none" height={250}>
        <View style={styles.notice}>
          <CustomText style={[savingsStyles.title, savingsStyles.centred]}>
            If you applied, please wait to hear back directly from the company for more information
          </CustomText>
          <FormButton isPrimary title="Got it" onPress={closeNotice} />
        </View>
      </Sheet>
    </Page>
  )
}

function Collapsible({ title, text }: { title: string; text: string }) {
  const [isExpanded, toggle] = useToggle(false)
  return (
    <View style={[savingsStyles.card, styles.collapsible]}>
      <View style={savingsStyles.row}>
        <CustomText role="heading" style={[savingsStyles.title, savingsStyles.main]}>
          {title}
        </CustomText>
        <IconButton
          name={isExpanded ? 'chevron-down' : 'chevron-forward'}
          label={`${isExpanded ? 'Hide' : 'Show'} ${title}`}
          size={20}
          onPress={toggle}
        />
      </View>
      {isExpanded && <CustomText style={[savingsStyles.text, styles.expanded]}>{text}</CustomText>}
    </View>
  )
}

const { SPACER_1, SPACER_2, SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  summary: { gap: SPACER_1 },
  collapsible: { paddingVertical: SPACER_2, paddingRight: SPACER_1 },
  expanded: { paddingBottom: SPACER_2, paddingRight: SPACER_3 },
  notice: { flexGrow: 1, justifyContent: 'space-between', padding: SPACER_5, gap: SPACER_3 },
})
