import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import type { LinkId } from '../../api/records/links'
import { CloseButton } from '../../components/buttons/CloseButton'
import { BenefitRow } from '../../components/cards/BenefitRow'
import { Icon, type IconName } from '../../components/icons/Icon'
import { IconTile } from '../../components/icons/IconTile'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { useParams } from '../../hooks/navigation'
import { useHoldLinksDuring } from '../../hooks/useHoldLinks'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { reLinkPlaidAccount } from '../../store/linkedAccount/cards/cardOperations'
import { isSavingCard, linkCard } from '../../store/linkedAccount/cards/linkCard'
import { theme } from '../../theme/theme'
import { LinkFooter } from './components/LinkFooter'
import { successSummary, usePlaidLink } from './usePlaidLink'

/** Links a further card, or an expired one again. */
export function LinkBankInterstitial() {
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const params = useParams<'LinkBank'>()
  const expiredId = params.isRelink ? params.item?.id : undefined
  const isRelink = expiredId !== undefined
  const plaid = usePlaidLink({
    origin: { source: 'LinkBankInterstitial', isRelink },
    cardId: expiredId,
    onReady: () => analytics.track('Open Link Bank Interstitial'),
  })
  const isSaving = useAppSelector(isSavingCard) && !isRelink

  // Not wrapped in `press`: the user must be able to leave while Plaid or the server is not responding.
  const leave = () => navigation.goBack()

  async function linkNew() {
    const ending = await plaid.open()
    if (!ending || 'exit' in ending) return
    await dispatch(linkCard(ending.success))
    leave()
  }

  async function relink(id: LinkId) {
    const ending = await plaid.open()
    if (!ending || ('exit' in ending && ending.exit.error)) return
    // After an exit too: Plaid may have repaired the link before it was closed, and the server checks.
    if ('exit' in ending) analytics.track('Account Relink Attempted Exit')
    else analytics.trackWithProperties('Account Relink Attempted Success', { data: successSummary(ending.success) })
    void dispatch(reLinkPlaidAccount(id))
    leave()
  }

  const [link] = useHoldLinksDuring(() => (isRelink ? relink(expiredId) : linkNew()))

  return (
    <Page
      header={<TitleBar left={<CloseButton onPress={leave} />} />}
      contentStyle={styles.content}
      footer={
        <LinkFooter
          note={isRelink ? undefined : '256-bit SSL Encryption'}
          title={isRelink ? 'Continue and re-link' : 'Link Purchases'}
          load={plaid.load}
          isSaving={isSaving}
          onPress={press(link)}
        />
      }
    >
      <IconTile name="card-outline" />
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
          <BenefitRow icon={lineIcon('cart-outline')} text="Earn points on every purchase going forward" />
          <BenefitRow icon={lineIcon('pricetags-outline')} text="Receive cash back offers at places you shop" />
        </>
      )}
    </Page>
  )
}

const lineIcon = (name: IconName) => <Icon name={name} color={theme.colors.ICON_BRAND} />

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', gap: 12 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY, textAlign: 'center', marginTop: 12 },
  message: { ...theme.textStyles.BODY_LG, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
