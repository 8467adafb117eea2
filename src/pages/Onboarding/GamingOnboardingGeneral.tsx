import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { Touchable } from '../../components/buttons/Touchable'
import { FormPage } from '../../components/layout/FormPage'
import { hostedPicture } from '../../components/pictures/imageForDevice'
import { RemoteImage } from '../../components/pictures/RemoteImage'
import { CustomText } from '../../components/text/CustomText'
import { useOnboardingStep } from '../../hooks/useOnboardingStep'
import { useAppDispatch } from '../../store/hooks'
import { updateOnboardingData } from '../../store/onboarding/onboardingSection'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { toggled } from '../../utils/toggled'
import { shouldSkipOnboarding } from './answerRules'
import { choiceStyles } from './components/ChoiceRow'
import { NextButton } from './components/NextButton'

const INTENTS = [
  { value: 'GAMING', label: 'Play games', picture: 'ControllerIcon' },
  { value: 'CASHBACK', label: 'Shop as usual', picture: 'ShopIcon' },
  { value: 'RECEIPTS', label: 'Scan receipts', picture: 'ScanIcon' },
  { value: 'LOCATIONS', label: 'Visit locations', picture: 'LocationIcon' },
  { value: 'SURVEYS', label: 'Take surveys', picture: 'SurveyIcon' },
  { value: 'BANKFEE', label: 'Refund bank fees', picture: 'BankIcon' },
  { value: 'DRIVE', label: 'Drive your car', picture: 'CarIcon' },
  { value: 'OTHER', label: 'Other', picture: 'OtherIcon' },
]

export function GamingOnboardingGeneral() {
  const dispatch = useAppDispatch()
  const { press, goForward } = useOnboardingStep()
  const [chosen, setChosen] = useState<string[]>([])

  function toggle(optionName: string) {
    const event = chosen.includes(optionName) ? '[Onboarding] Option Deselected' : '[Onboarding] Option Selected'
    analytics.trackWithProperties(event, { optionName })
    setChosen(toggled(chosen, optionName))
  }

  function submit() {
    const fromGaming = shouldSkipOnboarding(chosen)
    dispatch(updateOnboardingData({ fromGaming }))
    const target = fromGaming ? 'GamingOnboardingGameTypes' : 'OnboardingZipCode'
    analytics.trackWithProperties('[Onboarding] Navigation', { target, selectedOptions: chosen })
    return goForward()
  }

  return (
    <FormPage
      isCentred
      progress={0.4}
      title="How do you want to earn and save?"
      subtitle="Select as many as you like 🤑"
      footer={<NextButton disabled={chosen.length === 0} onPress={press(submit)} />}
    >
      <View style={styles.grid}>
        {INTENTS.map(({ value, label, picture }) => {
          const isChosen = chosen.includes(value)
          return (
            <Touchable
              key={value}
              role="checkbox"
              aria-checked={isChosen}
              activeOpacity={0.7}
              onPress={() => toggle(value)}
              style={[styles.tile, isChosen && choiceStyles.chosen]}
            >
              <RemoteImage
                uri={hostedPicture(`GamingOnboarding/${picture}`)}
                width={80}
                height={80}
                radius={12}
                contentFit="contain"
                fadeIn={300}
              />
              <CustomText style={[choiceStyles.label, isChosen && choiceStyles.chosenLabel]}>{label}</CustomText>
            </Touchable>
          )
        })}
      </View>
    </FormPage>
  )
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: semanticSpacing.SPACER_3 },
  tile: {
    flexBasis: '45%',
    flexGrow: 1,
    aspectRatio: 4 / 3,
    alignItems: 'center',
    justifyContent: 'center',
    gap: semanticSpacing.SPACER_1,
    backgroundColor: 'white',
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    borderWidth: 1,
    borderColor: theme.LIGHT_GREY,
  },
})
