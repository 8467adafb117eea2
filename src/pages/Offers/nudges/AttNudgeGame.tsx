import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Page } from '../../../components/layout/Page'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { CustomText } from '../../../components/text/CustomText'
import { useParams } from '../../../hooks/navigation'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { nudgeStyles } from './nudgeStyles'
import { openNudgedOffer } from './openNudgedOffer'
import { TrackingPromptMockUp } from './TrackingPromptMockUp'

/** Reminds an iOS user to allow tracking in the game itself, and installs it. */
export function AttNudgeGame() {
  const click = useParams<'AttNudgeGame'>()
  const navigation = useNavigation()
  const press = useTrackedPress()
  const { name, displayDetails } = click.offer

  async function install() {
    if (await openNudgedOffer(click, 'att_nudge_game')) navigation.navigate('TaskList')
  }

  const onInstall = press('[NativeOffers] Native Offer ATT Nudge Game Install', install)
  return (
    <Page
      fade={150}
      footer={<FormButton isPrimary title={`Install ${name}`} onPress={onInstall} />}
      contentStyle={[nudgeStyles.content, styles.content]}
    >
      <RemoteImage uri={getImageUrlForDevice(displayDetails.imageUrl)} width={51} height={51} radius={8} />
      <CustomText role="heading" style={nudgeStyles.title}>
        Remember to allow App Tracking in {name} after downloading
      </CustomText>
      <CustomText style={nudgeStyles.text}>
        If you don't allow tracking, you might not receive rewards for playing games.
      </CustomText>
      <TrackingPromptMockUp offer={click.offer} />
    </Page>
  )
}

const styles = StyleSheet.create({ content: { paddingTop: 10 } })
