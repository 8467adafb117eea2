import { useNavigation } from '@react-navigation/native'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { Touchable } from '../../components/buttons/Touchable'
import { GradientFader } from '../../components/gradients/GradientFader'
import { Icon } from '../../components/icons/Icon'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { useToggle } from '../../hooks/useToggle'
import { Clipboard } from '../../native/Clipboard'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { flashFailure } from '../../utils/flash'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { Steps } from '../Savings/shared/Steps'
import { refundLetter } from './bankFeeRules'
import { BankLogo } from './components/BankLogo'
import { useBank } from './useBank'

const STEPS = [
  { emoji: '📝', text: 'Copy pre-written outreach message, which includes all your fees.' },
  { emoji: '💬', text: 'Contact your bank via chat, email or phone.' },
  { emoji: '💰', text: 'Wait to hear back from your bank on refunds!' },
]

export function BankFeeHowItWorks() {
  const navigation = useNavigation()
  const bank = useBank()
  const firstName = useAppSelector(({ auth }) => auth.currentUser.firstName)
  const [isCopied, setCopied] = useState(false)
  if (!bank) return <Page />

  const letter = refundLetter(bank, firstName)

  async function copy() {
    try {
      await Clipboard.setText(letter)
      analytics.track('[BankFeeBeta] Refund Message Copied')
      setCopied(true)
    } catch {
      flashFailure()
    }
  }

  return (
    <Page fade={200} header={<TitleBar onBack={() => navigation.goBack()} />} contentStyle={savingsStyles.content}>
      <PageIntro
        picture={<BankLogo logo={bank.institutionLogo} />}
        title="How to get a refund"
        text="We have prepared a message you can use to contact your bank for a refund request."
        hasDivider={false}
      />
      <View style={savingsStyles.list}>
        <Steps steps={STEPS.slice(0, 1)} />
        <LetterCard letter={letter} />
        <FormButton isPrimary title={isCopied ? 'Message Copied To Clipboard!' : 'Copy Message'} onPress={copy} />
        <Steps steps={STEPS.slice(1)} />
      </View>
    </Page>
  )
}

function LetterCard({ letter }: { letter: string }) {
  const [isExpanded, toggle] = useToggle(false)

  function onPress() {
    analytics.track('[BankFeeBeta] Tap Refund Message')
    toggle()
  }

  return (
    <Touchable aria-expanded={isExpanded} activeOpacity={0.8} style={savingsStyles.card} onPress={onPress}>
      <View>
        <CustomText numberOfLines={isExpanded ? undefined : 11} style={savingsStyles.text}>
          {letter}
        </CustomText>
        {!isExpanded && <GradientFader height={60} gradientEnd={{ x: 0.5, y: 1 }} />}
      </View>
      <View style={styles.toggle}>
        <CustomText style={savingsStyles.accent}>{isExpanded ? 'Collapse' : 'Expand'}</CustomText>
        <Icon name={isExpanded ? 'arrow-up' : 'arrow-down'} size={16} color={theme.ZUVI_PURPLE} />
      </View>
    </Touchable>
  )
}

const { SPACER_1, SPACER_2 } = semanticSpacing

const styles = StyleSheet.create({
  toggle: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACER_1, marginTop: SPACER_2 },
})
