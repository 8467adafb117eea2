import { StyleSheet, useWindowDimensions, View } from 'react-native'
import { settings } from '../../api/settings'
import { FormButton } from '../../components/buttons/FormButton'
import { SlowNote } from '../../components/feedback/SlowNote'
import { Scene } from '../../components/pictures/Scene'
import { AlertText } from '../../components/text/AlertText'
import { CustomText } from '../../components/text/CustomText'
import { LinkText } from '../../components/text/LinkText'
import { useParams } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { openOutside } from '../../native/openInApp'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { cashoutStyles } from './cashoutStyles'
import { BackBar } from './components/BackBar'
import { StateNotice } from './components/StateNotice'
import { CashoutFrame } from './shared/CashoutFrame'
import { useFaceCheck } from './useFaceCheck'

// The image gets the space that the text leaves, so that a small phone shows the whole consent with the button.
const TEXT_HEIGHT = 540
const ROOM_FOR_NOTICE = 130
const SCENE = { smallest: 90, largest: 280 }

export function FacetecIntroPage() {
  const press = useOnePress()
  const { height } = useWindowDimensions()
  const { isAvailable, isBusy, isHeld, notice, message, verify } = useFaceCheck(useParams<'FacetecIntroPage'>())
  const room = height - TEXT_HEIGHT - (notice ? ROOM_FOR_NOTICE : 0)

  const footer = (
    <>
      {notice && <StateNotice state={notice} />}
      {!notice && !!message && <AlertText style={styles.message}>{message}</AlertText>}
      {!isAvailable && !message && <SlowNote />}
      <FormButton isPrimary title="Verify" disabled={!isAvailable} loading={isBusy} onPress={press(verify)} />
    </>
  )
  return (
    <CashoutFrame
      header={<BackBar isHeld={isHeld} />}
      footer={footer}
      contentStyle={[cashoutStyles.content, styles.content]}
    >
      <CustomText role="heading" style={[cashoutStyles.title, cashoutStyles.centred]}>
        Verify you're a human
      </CustomText>
      <CustomText style={[cashoutStyles.description, cashoutStyles.centred]}>
        Allow Zuvi to temporarily access your camera so we can verify that you're a human. Verification like this allows
        us to keep paying out high rewards to real people like you!
      </CustomText>
      <View style={styles.stage}>
        {room >= SCENE.smallest && (
          <Scene main="camera" companions={['phone', 'shield']} width={Math.min(room, SCENE.largest)} />
        )}
      </View>
      <CustomText style={cashoutStyles.smallPrint}>
        By hitting "Verify", you agree to the collection and use of your facial biometric information by us and our
        third party partners for identity verification and fraud protection, including to prevent duplicate accounts. We
        may store this information for as long as necessary to fulfill these purposes. This information will not be
        used, shared, or retained for any other purpose. For more details, please see our{' '}
        <LinkText onPress={() => openOutside(settings.privacyUrl)}>Privacy Policy</LinkText>.
      </CustomText>
    </CashoutFrame>
  )
}

const { SPACER_2 } = semanticSpacing

const styles = StyleSheet.create({
  content: { paddingBottom: SPACER_2 },
  stage: { flexGrow: 1, justifyContent: 'center' },
  message: {
    ...theme.textStyles.BODY_MD_STRONG,
    color: theme.colors.TEXT_DANGER,
    textAlign: 'center',
    marginBottom: SPACER_2,
  },
})
