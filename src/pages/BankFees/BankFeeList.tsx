import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { Group } from '../../components/layout/Group'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { closeFlow, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { useToggle } from '../../hooks/useToggle'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { collapsedFees, feeCountText, feeTotal } from './bankFeeRules'
import { BankLogo } from './components/BankLogo'
import { CurrentOffer } from './components/CurrentOffer'
import { FeeRow } from './components/FeeRow'
import { useBank } from './useBank'

export function BankFeeList() {
  const stack = useStack()
  const press = useOnePress()
  const bank = useBank()
  const [isExpanded, toggle] = useToggle(false)
  if (!bank) return <Page />

  const { itemId, institutionName, institutionLogo, fees } = bank
  const firstFees = collapsedFees(fees)

  function claimRefund() {
    analytics.track('[BankFeeBeta] Refund Instructions Viewed')
    stack.navigate('BankFeeHowItWorks', { plaidItemId: itemId })
  }

  return (
    <Page fade={200} header={<TitleBar onClose={() => closeFlow(stack)} />} contentStyle={savingsStyles.content}>
      <PageIntro
        picture={<BankLogo logo={institutionLogo} />}
        title={`${institutionName} Bank Fees`.trim()}
        text={`You've been charged an estimated ${feeTotal(bank)} in fees.`}
        hasDivider={false}
      />
      <FormButton isPrimary title="Claim Refund" onPress={press(claimRefund)} />
      <View style={[sharedStyles.sectionDivider, styles.divider]} />

      <View style={savingsStyles.list}>
        <View>
          <CustomText role="heading" style={savingsStyles.title}>{`Fees (${feeTotal(bank)} total)`}</CustomText>
          <CustomText
            style={savingsStyles.detail}
          >{`${institutionName || 'Your bank'} charged you ${feeCountText(bank)}`}</CustomText>
        </View>
        <Group role="list" style={savingsStyles.list}>
          {(isExpanded ? fees : firstFees).map((fee, index) => (
            <FeeRow key={index} fee={fee} />
          ))}
        </Group>
        {firstFees.length < fees.length && (
          <FormButton
            buttonType="clear"
            title={isExpanded ? 'Collapse' : 'View All'}
            titleColor={theme.ZUVI_PURPLE}
            trailingIcon={isExpanded ? 'arrow-up' : 'arrow-down'}
            onPress={toggle}
          />
        )}
        <View style={[savingsStyles.card, savingsStyles.list]}>
          <View>
            <CustomText role="heading" style={savingsStyles.title}>
              Not a fan of fees?
            </CustomText>
            <CustomText style={savingsStyles.detail}>
              {"Neither are we. If you're on the market for\n trying something new, have a look at these alternatives:"}
            </CustomText>
          </View>
          <CurrentOffer rowSource="FeeList" sheetSource="FeeBreakdown" />
        </View>
      </View>
    </Page>
  )
}

const styles = StyleSheet.create({ divider: { marginVertical: semanticSpacing.SPACER_6 } })
