import { useNavigation } from '@react-navigation/native'
import { useRef, useState } from 'react'
import type { ScrollView } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { ErrorMessage } from '../../components/feedback/ErrorMessage'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { WaitingPage } from '../../components/layout/WaitingPage'
import { CustomText } from '../../components/text/CustomText'
import { PageIntro } from '../../components/text/PageIntro'
import { useOnePress } from '../../hooks/useOnePress'
import { theme } from '../../theme/theme'
import { ExitButtons } from '../Savings/shared/ExitButtons'
import { PartnerName } from '../Savings/shared/PartnerNames'
import { savingsStyles } from '../Savings/shared/savingsStyles'
import { CreditFields } from './components/CreditFields'
import { CreditMeter } from './components/CreditMeter'
import { isComplete } from './creditRules'
import { useCreditForm } from './useCreditForm'

export function CreditBoostUserInfo() {
  const navigation = useNavigation()
  // Not the form's own guard: the user can leave while a token is on its way.
  const press = useOnePress()
  const scrollView = useRef<ScrollView>(null)
  const [isTyping, setTyping] = useState(false)
  const { form, change, error, hasReturned, submit, reopen } = useCreditForm()

  function exit() {
    analytics.track('[CreditBoost] Exit')
    navigation.navigate('TaskList')
  }

  if (hasReturned) {
    return (
      <WaitingPage
        picture={<CreditMeter width={200} />}
        title="Welcome Back!"
        message="If you signed up as a new, first-time Experian® user, expect to see your 1,000 pt bonus in the Zuvi app within the next 30 days."
        footer={
          <>
            <PartnerName name="Experian®" />
            <ExitButtons onExit={press(exit)} onReopen={reopen} />
          </>
        }
      />
    )
  }
  return (
    <Page
      fade={isTyping ? 0 : 200}
      scrollRef={scrollView}
      header={<TitleBar onBack={() => navigation.goBack()} />}
      contentStyle={savingsStyles.content}
      footer={
        <>
          {error && <ErrorMessage errorValue={error.message} containerStyle={{ alignItems: 'center' }} />}
          <PartnerName name="Experian®" />
          <FormButton isPrimary title="Continue" disabled={!isComplete(form)} onPress={submit} />
        </>
      }
    >
      <PageIntro
        title="Confirm your info"
        text={
          <CustomText style={theme.textStyles.BODY_MD}>
            {"Let's make sure your info is correct before we\nsend you to Experian®"}
          </CustomText>
        }
      />
      <CreditFields
        form={form}
        refusedField={error?.field}
        onChange={change}
        onTyping={setTyping}
        // The list of states is near the form's end, behind the footer.
        onListOpened={() => scrollView.current?.scrollToEnd()}
      />
    </Page>
  )
}
