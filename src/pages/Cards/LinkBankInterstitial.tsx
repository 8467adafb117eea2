import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { CloseButton } from '../../components/buttons/CloseButton'
import { CustomText } from '../../components/text/CustomText'
import { Disc } from '../../components/pictures/Disc'
import { FormButton } from '../../components/buttons/FormButton'
import { Icon, type IconName } from '../../components/icons/Icon'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { useParams } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import type { PlaidExit, PlaidSuccess } from '../../native/Plaid'
import { useAppDispatch } from '../../store/hooks'
import { createPlaidLink, reLinkPlaidAccount } from '../../store/linkedAccount/cardOperations'
import { theme } from '../../theme/theme'
import { successSummary, usePlaidLink } from './usePlaidLink'

/** Links a further card, or an expired one again. */
export function LinkBankInterstitial() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const params = useParams<'LinkBank'>()
  const expiredId = params.isRelink ? params.item?.id : undefined
  const isRelink = expiredId !== undefined
  const plaid = usePlaidLink(expiredId, () => analytics.track('Open Link Bank Interstitial'))
  const [isSaving, setSaving] = useState(false)
  const origin = { source: 'LinkBankInterstitial', isRelink }

  // Not wrapped in `press`: the user must be able to leave while Plaid or the server is not responding.
  const leave = () => navigation.isFocused() && navigation.goBack()

  async function onSuccess(success: PlaidSuccess) {
    const data = successSummary(success)
    analytics.trackWithProperties('[PlaidLink] onSuccess Callback', { ...origin, data })
    if (isRelink) {
      analytics.trackWithProperties('Account Relink Attempted Success', { data })
      void dispatch(reLinkPlaidAccount(expiredId))
    } else {
      setSaving(true)
      await dispatch(createPlaidLink(success))
    }
    leave()
  }

  function onExit(exit: PlaidExit) {
    analytics.trackWithProperties('[PlaidLink] onExit Callback', { ...origin, exitObj: JSON.stringify(exit) })
    if (exit.error) return analytics.trackWithProperties('Plaid Link Error - EXIT', { error: JSON.stringify(exit) })
    if (!isRelink) return
    // Plaid may have repaired the link before it was closed; the server checks.
    analytics.track('Account Relink Attempted Exit')
    void dispatch(reLinkPlaidAccount(expiredId))
    leave()
  }

  async function link() {
    const ending = await plaid.open().catch(() => undefined)
    if (ending) await ('success' in ending ? onSuccess(ending.success) : onExit(ending.exit))
  }

  return (
    <Page
      header={<TitleBar left={<CloseButton onPress={leave} />} />}
      contentStyle={styles.content}
      footer={
        <>
          {!isRelink && (
            <View style={styles.encryption}>
              <Icon name="shield-checkmark-outline" size={16} color={theme.colors.ICON_SECONDARY} />
              <CustomText style={styles.smallPrint}>256-bit SSL Encryption</CustomText>
            </View>
          )}
          <View style={styles.buttonPlace}>
            {plaid.isReady && (
              <FormButton
                isPrimary
                icon="lock-closed"
                title={isRelink ? 'Continue and re-link' : 'Link Purchases'}
                loading={isSaving}
                onPress={press(link)}
              />
            )}
          </View>
        </>
      }
    >
      <Disc name="card" size={132} />
      <CustomText role="heading" style={styles.title}>
        {isRelink ? 'Re-link card to earn automatic points' : 'Link Cards'}
      </CustomText>
      {isRelink ? (
        <CustomText style={styles.message}>
          Your card unlinked. Your institution is experiencing connection issues. Try re-linking using your online
          banking login.
        </CustomText>
      ) : (
        <>
          <Benefit icon="cart-outline" text="Earn points on every purchase going forward" />
          <Benefit icon="pricetags-outline" text="Receive cash back offers at places you shop" />
        </>
      )}
    </Page>
  )
}

function Benefit({ icon, text }: { icon: IconName; text: string }) {
  return (
    <View style={styles.benefit}>
      <Icon name={icon} color={theme.colors.ICON_BRAND} />
      <CustomText style={styles.benefitText}>{text}</CustomText>
    </View>
  )
}

const row = { flexDirection: 'row', alignItems: 'center' } as const

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', gap: 12 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY, textAlign: 'center', marginTop: 12 },
  message: { ...theme.textStyles.BODY_LG, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
  benefit: {
    ...row,
    alignSelf: 'stretch',
    gap: 16,
    padding: 16,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  benefitText: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.colors.TEXT_PRIMARY },
  encryption: { ...row, justifyContent: 'center', gap: 6, marginBottom: 8 },
  smallPrint: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  buttonPlace: { height: theme.PRIMARY_BUTTON_HEIGHT },
})
