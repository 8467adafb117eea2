import { useNavigation } from '@react-navigation/native'
import { View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { StatusBadge } from '../../../components/icons/StatusBadge'
import { Page } from '../../../components/layout/Page'
import { useCatchSecondTap } from '../../../components/layout/SecondTapGuard'
import { TitleBar } from '../../../components/layout/TitleBar'
import { PhoneScene } from '../../../components/pictures/PhoneScene'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import {
  NATIVE_GAMES_IOS_ATT_NUDGE_EXPERIMENT_COHORTS as COHORTS,
  useNativeGamesIosAttNudgeExperiment,
  useNativeOfferAttNudgeHook,
} from '../../../hooks/experiments/useNativeGamesIosAttNudgeExperiment'
import { useParams } from '../../../hooks/navigation'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { AppSettings } from '../../../native/AppSettings'
import { useAppDispatch } from '../../../store/hooks'
import { incrementGameAttNudge } from '../../../store/localStorage/localStorageSection'
import { showFlash } from '../../../utils/flash'
import { nudgeStyles } from './nudgeStyles'
import { openNudgedOffer } from './openNudgedOffer'
import { useTrackingReturnCheck } from './useTrackingReturnCheck'

const EVENT = '[NativeOffers] Native Offer ATT Nudge Zuvi'

/** Asks an iOS user who has limited tracking to allow it in the system settings, before a game is installed. */
export function AttNudgeZuvi() {
  const click = useParams<'AttNudgeZuvi'>()
  const navigation = useNavigation()
  const dispatch = useAppDispatch()
  const press = useTrackedPress()
  const catchSecondTap = useCatchSecondTap()
  const { shouldShowGameAttNudge } = useNativeOfferAttNudgeHook()
  const promisesMore =
    useNativeGamesIosAttNudgeExperiment().NativeGamesIosAttNudgeExperimentCohortName === COHORTS.BETTER_TRACKING_COPY

  const goOn = () =>
    shouldShowGameAttNudge ? navigation.navigate('AttNudgeGame', click) : openNudgedOffer(click, 'att_nudge_zuvi')
  useTrackingReturnCheck(goOn)

  function skip() {
    catchSecondTap()
    if (shouldShowGameAttNudge) dispatch(incrementGameAttNudge())
    return goOn()
  }

  function openSettings() {
    catchSecondTap()
    AppSettings.openAppSettings().catch(() =>
      showFlash({ message: "The settings couldn't be opened.", type: 'danger' }),
    )
  }

  const buttons = (
    <>
      <FormButton isPrimary title="Update Settings" onPress={press(`${EVENT} Update Settings`, openSettings)} />
      <FormButton title="Skip" onPress={press(`${EVENT} Skip`, skip)} />
    </>
  )

  return (
    <Page header={<TitleBar onClose={() => navigation.goBack()} />} footer={buttons} contentStyle={nudgeStyles.content}>
      <View>
        <Picture name="squareLogo" size={64} />
        <StatusBadge status="error" on={80} />
      </View>
      <CustomText role="heading" style={nudgeStyles.title}>
        Improve Reward Tracking
      </CustomText>
      {promisesMore ? (
        <CustomText style={nudgeStyles.text}>
          According to our data, users who enable App Tracking typically have{' '}
          <PurpleText>50% more tracked activities*</PurpleText>
        </CustomText>
      ) : (
        <CustomText style={nudgeStyles.text}>
          If you don't allow tracking, you might not receive rewards for playing games
        </CustomText>
      )}
      <PhoneScene kind="list" title="Allow Zuvi to Access" rows={[null, null, 'Allow Tracking', null]} press={2} />
      {promisesMore && <CustomText style={nudgeStyles.smallPrint}>*Your own results may differ.</CustomText>}
    </Page>
  )
}
