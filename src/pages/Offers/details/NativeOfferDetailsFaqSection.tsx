import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { NativeOffer } from '../../../api/records/offers'
import { CustomText } from '../../../components/text/CustomText'
import { LinkText } from '../../../components/text/LinkText'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { TextList } from '../shared/TextList'
import { CollapsibleSection } from './CollapsibleSection'

type Entry = 'requirements' | 'completion' | 'appTracking' | 'missingPts'

type Props = { offer: NativeOffer; onSupportLinkPress: () => void }

/** At most one question is open at a time. */
export function NativeOfferDetailsFaqSection({ offer, onSupportLinkPress }: Props) {
  const [openEntry, setOpenEntry] = useState<Entry>()
  const { requirements, appTrackingRequired } = offer.displayDetails

  function handleOpenSection(section: Entry) {
    const closes = section === openEntry
    setOpenEntry(closes ? undefined : section)
    analytics.trackWithProperties(`[NativeOffers] FAQ section ${closes ? 'closed' : 'opened'}`, { section, offer })
  }

  const entry = (key: Entry) => ({ isOpen: key === openEntry, onPress: () => handleOpenSection(key) })

  return (
    <View style={styles.entries}>
      {requirements.length > 0 && (
        <CollapsibleSection title="What are the requirements to earn?" {...entry('requirements')}>
          <TextList lines={requirements} textStyle={styles.answer} />
        </CollapsibleSection>
      )}
      <CollapsibleSection title="How do you know when I complete the offer?" {...entry('completion')}>
        <CustomText style={styles.answer}>
          By tapping the button below, {offer.name} will know that Zuvi sent you. Any goals you complete will be sent to
          Zuvi so we can reward you with PTS!
        </CustomText>
      </CollapsibleSection>
      {os === 'ios' && appTrackingRequired && (
        <CollapsibleSection title="How do I enable App Tracking?" {...entry('appTracking')}>
          <CustomText style={styles.answer}>
            When first launching the app, tap “Allow” on the tracking popup.
          </CustomText>
        </CollapsibleSection>
      )}
      <CollapsibleSection title="I'm missing PTS, what do I do?" {...entry('missingPts')}>
        <CustomText style={styles.answer}>
          <LinkText onPress={onSupportLinkPress} style={styles.link}>
            Contact support
          </LinkText>{' '}
          within 72h of the first untracked goal.
        </CustomText>
      </CollapsibleSection>
    </View>
  )
}

const styles = StyleSheet.create({
  entries: { gap: 12 },
  answer: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  link: { color: theme.colors.TEXT_BRAND, textDecorationLine: 'underline' },
})
