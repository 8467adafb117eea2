import type { ReactNode } from 'react'
import { FormButton } from '../../../components/buttons/FormButton'
import { MessagePage } from '../../../components/layout/MessagePage'
import { TitleBar } from '../../../components/layout/TitleBar'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useOnePress } from '../../../hooks/useOnePress'

type Props = { reward?: number; onRetry: () => void; onClose: () => void; secondButton?: ReactNode }

/** What both partners show after a failed link or sync. */
export function CredentialsErrorPage({ reward, onRetry, onClose, secondButton }: Props) {
  const press = useOnePress()
  return (
    <MessagePage
      header={<TitleBar onClose={onClose} />}
      picture="warning"
      title="Error, Double Check Your Credentials!"
      message={
        reward ? (
          <CustomText>
            Please try again to earn <PurpleText>{reward} points.</PurpleText>
          </CustomText>
        ) : (
          'Please try again.'
        )
      }
      footer={
        <>
          <FormButton isPrimary title="Re-Enter Credentials" onPress={press(onRetry)} />
          {secondButton}
        </>
      }
    />
  )
}
