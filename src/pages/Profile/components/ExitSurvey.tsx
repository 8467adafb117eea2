import { useEffect, useState } from 'react'
import { StyleSheet } from 'react-native'
import { CloseButton } from '../../../components/buttons/CloseButton'
import { FormButton } from '../../../components/buttons/FormButton'
import { WIDER_HIT_SLOP } from '../../../components/buttons/hitSlop'
import { Page } from '../../../components/layout/Page'
import { useCatchSecondTap } from '../../../components/layout/SecondTapGuard'
import { TitleBar } from '../../../components/layout/TitleBar'
import { CustomText } from '../../../components/text/CustomText'
import { SLOW_AFTER } from '../../../hooks/loader'
import { useAfter } from '../../../hooks/useAfter'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { TypeformEmbed } from '../../Surveys/shared/TypeformEmbed'
import { exitSurveyAddress } from '../accountDeletion'

/** Submitting the survey deletes the account. While it does not load, a button does. */
export function ExitSurvey({ onClose, onDelete }: { onClose: () => void; onDelete: () => void }) {
  const currentUser = useAppSelector((state) => state.auth.currentUser)
  const [hasLoaded, setLoaded] = useState(false)
  const [hasFailed, setFailed] = useState(false)
  // The button stays when the survey arrives after all: it would vanish under a finger.
  const canSkip = useAfter(SLOW_AFTER, !hasLoaded) || hasFailed
  const catchSecondTap = useCatchSecondTap()
  // It appears where "Yes, delete my Zuvi account" was tapped.
  useEffect(() => {
    if (canSkip) catchSecondTap()
  }, [canSkip, catchSecondTap])

  return (
    <Page
      holdsWebFrame
      header={
        <>
          <TitleBar right={<CloseButton hitSlop={WIDER_HIT_SLOP} onPress={onClose} />} />
          <CustomText style={styles.text}>Submitting this survey deletes your account.</CustomText>
        </>
      }
      footer={
        canSkip && (
          <>
            <CustomText style={styles.text}>
              If the survey doesn't load, you can delete your account without it.
            </CustomText>
            <FormButton
              buttonType="clear"
              title="Delete without the survey"
              titleColor={theme.colors.TEXT_DANGER}
              onPress={onDelete}
            />
          </>
        )
      }
    >
      <TypeformEmbed
        url={exitSurveyAddress(currentUser)}
        onSubmit={onDelete}
        onLoaded={(isThere) => (isThere ? setLoaded(true) : setFailed(true))}
      />
    </Page>
  )
}

const { SPACER_2, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  text: {
    ...theme.textStyles.BODY_MD,
    paddingHorizontal: SPACER_5,
    paddingBottom: SPACER_2,
    color: theme.colors.TEXT_SECONDARY,
    textAlign: 'center',
  },
})
