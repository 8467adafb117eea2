import type { ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { CustomText } from '../../../components/text/CustomText'
import { useStack } from '../../../hooks/navigation'
import { sharedStyles } from '../../../theme/sharedStyles'

type Props = {
  stepText?: string
  children: ReactNode
  smallPrint?: ReactNode
  buttonTitle?: string
  isWorking?: boolean
  onContinue: () => void
}

export function SetupPage({ stepText, children, smallPrint, buttonTitle = 'Continue', isWorking, onContinue }: Props) {
  const stack = useStack()
  return (
    <Page
      fade={stepText ? 150 : 0}
      header={<TitleBar title="LOCATION REWARDS" onBack={stack.goBack} />}
      smallPrint={smallPrint}
      footer={<FormButton isPrimary title={buttonTitle} loading={isWorking} onPress={onContinue} />}
      contentStyle={!!stepText && styles.step}
    >
      {!!stepText && <CustomText style={sharedStyles.setupStepText}>{stepText}</CustomText>}
      {children}
    </Page>
  )
}

const styles = StyleSheet.create({ step: { paddingVertical: 0 } })
