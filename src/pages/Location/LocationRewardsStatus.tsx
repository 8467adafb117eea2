import { StyleSheet, View } from 'react-native'
import { CloseButton } from '../../components/buttons/CloseButton'
import { FormButton } from '../../components/buttons/FormButton'
import { LoadView } from '../../components/feedback/LoadView'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { CustomText } from '../../components/text/CustomText'
import { useStack } from '../../hooks/navigation'
import { useBriefly } from '../../hooks/useBriefly'
import { useOnePress } from '../../hooks/useOnePress'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { HowItWorksSection } from './components/HowItWorksSection'
import { RepairRow } from './components/RepairRow'
import { StatusBanner } from './components/StatusBanner'
import { useStatusPage } from './useStatusPage'

export function LocationRewardsStatus() {
  const stack = useStack()
  const press = useOnePress()
  // Separate, so that the page can be closed while a permission request is unanswered.
  const pressClose = useOnePress()
  const { isActive, hasActivated, hasLocation, hasPush, needsConsent, load, ...turn } = useStatusPage()
  // The banner would push down the rest.
  const isHeldBack = useBriefly(!load.hasLoaded)
  const openControls = () => stack.navigate('DataControl', { screen: 'DataControlCenter' })

  return (
    <Page
      header={<TitleBar title="LOCATION REWARDS" left={<CloseButton onPress={pressClose(stack.goBack)} />} />}
      contentStyle={styles.content}
    >
      <LoadView load={load} what="your location rewards" placeholder={isHeldBack ? undefined : null} />
      {hasActivated && <StatusBanner isActive={isActive} />}
      {hasActivated && !isActive && (
        <View style={styles.actions}>
          <CustomText role="heading" style={theme.textStyles.BODY_LG_STRONG}>
            Actions Needed
          </CustomText>
          <RepairRow label='"Always Allow" Location' isOn={hasLocation} onTurnOn={press(turn.turnOnLocation)} />
          <RepairRow label="Turn on Push Notifications" isOn={hasPush} onTurnOn={press(turn.turnOnPush)} />
          {needsConsent && <RepairRow label="Share Precise Geolocation" isOn={false} onTurnOn={press(openControls)} />}
        </View>
      )}
      {!isHeldBack && (
        <>
          <HowItWorksSection />
          <FormButton
            buttonType="clear"
            title="Turn off Location Rewards"
            icon="log-out-outline"
            titleColor={theme.colors.TEXT_DANGER}
            onPress={press(turn.turnOff)}
          />
        </>
      )}
    </Page>
  )
}

const { SPACER_2, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  content: { paddingTop: SPACER_2, gap: SPACER_5 },
  actions: { gap: SPACER_2 },
})
