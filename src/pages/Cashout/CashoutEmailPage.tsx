import { useRef, useState } from 'react'
import { Keyboard, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { CASHOUT_IN_REVIEW, EXISTING_PENDING_REVIEW, type CashoutMethod } from '../../api/records/cashout'
import { FormButton } from '../../components/buttons/FormButton'
import { TextField } from '../../components/inputs/TextField'
import { MessageSheet } from '../../components/sheets/MessageSheet'
import type { SheetHandle } from '../../components/sheets/Sheet'
import { CustomText } from '../../components/text/CustomText'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useHoldLinks } from '../../hooks/useHoldLinks'
import { useOnePress } from '../../hooks/useOnePress'
import { useTyped } from '../../hooks/useTyped'
import { getCashoutInformation, send2FA } from '../../store/cashout/cashoutOperations'
import { useAppDispatch } from '../../store/hooks'
import { isEmailAddress } from '../../utils/email'
import { cashoutStyles } from './cashoutStyles'
import { BackBar } from './components/BackBar'
import { CashoutFrame } from './shared/CashoutFrame'
import { outcomeOf, showSuccessPage } from './usePayoutStep'

const TEXTS: Record<CashoutMethod, { title: string; description: string }> = {
  TREMENDOUS: {
    title: 'Enter Preferred Email',
    description: 'This is where we will send your gift card. You can select your gift card in the next step.',
  },
  TREMENDOUS_PAYPAL: {
    title: 'Enter PayPal Email Address',
    description: 'Enter the email address associated with your PayPal account.',
  },
}

const EMAIL_FIELD = {
  placeholder: 'Email',
  keyboardType: 'email-address',
  autoCapitalize: 'none',
  autoComplete: 'email',
  autoCorrect: false,
  returnKeyType: 'done',
} as const

export function CashoutEmailPage() {
  const { method } = useParams<'CashoutEmailPage'>()
  const stack = useStack()
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const checkSheet = useRef<SheetHandle>(null)
  const reviewSheet = useRef<SheetHandle>(null)
  const [receiver, setReceiver, newestReceiver] = useTyped('')
  const [confirmation, setConfirmation, newestConfirmation] = useTyped('')
  const [message, setMessage] = useState('')
  const [isBusy, setBusy] = useState(false)
  useHoldLinks(isBusy)

  async function sendVerificationCode(receiver: string) {
    setBusy(true)
    const action = await dispatch(send2FA({ method }))
    if (send2FA.fulfilled.match(action) && action.payload) {
      analytics.trackWithProperties('Cashout Success', { points: action.payload.points })
      return showSuccessPage(stack, { method, receiver }, outcomeOf(action.payload))
    }
    setBusy(false)
    // If the user has gone back, `replace` would replace the page they are on now.
    if (!stack.isFocused()) return
    if (send2FA.fulfilled.match(action)) stack.replace('CashoutVerificationPage', { method, receiver })
    else if (action.payload === CASHOUT_IN_REVIEW || action.payload === EXISTING_PENDING_REVIEW) {
      reviewSheet.current?.open()
    }
  }

  async function handleEmailConfirmation() {
    Keyboard.dismiss()
    const address = newestReceiver()
    const isValid = isEmailAddress(address)
    if (isValid && address === newestConfirmation()) return sendVerificationCode(address)
    if (!isValid) setReceiver('')
    setConfirmation('')
    setMessage(
      isValid ? 'Your email and confirmation email do not match.' : 'The email address you provided is not valid.',
    )
    checkSheet.current?.open()
  }

  function leaveForReview() {
    reviewSheet.current?.close()
    void dispatch(getCashoutInformation())
    closeFlow(stack)
  }

  const footer = (
    <FormButton
      isPrimary
      title="Continue"
      disabled={!receiver || !confirmation}
      loading={isBusy}
      onPress={() => press(handleEmailConfirmation)()}
    />
  )
  return (
    <CashoutFrame header={<BackBar />} footer={footer} contentStyle={cashoutStyles.content}>
      <CustomText role="heading" style={cashoutStyles.title}>
        {TEXTS[method].title}
      </CustomText>
      <CustomText style={cashoutStyles.description}>{TEXTS[method].description}</CustomText>
      <View style={cashoutStyles.fields}>
        <TextField
          {...EMAIL_FIELD}
          autoFocus
          label="Email"
          position="first"
          readOnly={isBusy}
          value={receiver}
          onChangeText={setReceiver}
        />
        <TextField
          {...EMAIL_FIELD}
          label="Confirm Email"
          position="last"
          readOnly={isBusy}
          value={confirmation}
          onChangeText={setConfirmation}
        />
      </View>
      <MessageSheet
        ref={checkSheet}
        picture="mail"
        title="Check your email"
        message={`${message} Please double check your info.`}
        buttonText="OK"
      />
      <MessageSheet
        ref={reviewSheet}
        picture="hourglass"
        title="Pending Review"
        message="Your cash out is processing and will be addressed by our team soon. Please allow 1 - 3 business days for processing."
        buttonText="Done"
        onPress={() => press(leaveForReview)()}
      />
    </CashoutFrame>
  )
}
