import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { FormButton } from '../../../components/buttons/FormButton'
import { SuccessPage } from '../../../components/layout/SuccessPage'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { hasPageBelow, nav, useParams } from '../../../hooks/navigation'
import { useLeaveOnBack } from '../../../hooks/useLeaveOnBack'
import { useOnePress } from '../../../hooks/useOnePress'
import { theme } from '../../../theme/theme'
import { retailerNameOf } from '../../../utils/retailers/retailers'

/** Leaves this page and the one that started the link. */
function goBackTwice() {
  nav.goBack()
  if (hasPageBelow()) nav.goBack()
}

/** The notice after a successful link through either partner. */
export function AutoSyncWarning() {
  const press = useOnePress()
  const { retailer } = useParams<'AutoSyncWarning'>()
  const leave = useLeaveOnBack(goBackTwice)
  useEffect(() => analytics.trackWithProperties('View AutoSyncWarning', { retailer }), [retailer])

  return (
    <SuccessPage
      picture={<Picture name="receipt" size={140} />}
      message={`Your ${retailerNameOf(retailer)} account is now linked!`}
      footer={<FormButton isPrimary title="Done" onPress={press(leave)} />}
    >
      <CustomText style={styles.warning}>{"Don't exit the app just yet though."}</CustomText>
      <CustomText style={styles.note}>
        We still need a few minutes to load in all your receipts. Feel free to browse the app while you wait.
      </CustomText>
    </SuccessPage>
  )
}

const styles = StyleSheet.create({
  warning: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  note: { ...theme.textStyles.BODY_MD, maxWidth: 310, color: theme.DARK_GREY, textAlign: 'center' },
})
