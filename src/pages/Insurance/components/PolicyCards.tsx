import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Touchable } from '../../../components/buttons/Touchable'
import { CardGradient } from '../../../components/cards/CardGradient'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { savingsStyles } from '../../Savings/shared/savingsStyles'
import { useAutoInsuranceOffers, useAutoInsurancePolicies } from '../insuranceHooks'

type Props = { onLink: () => void }

/** What the user pays now. */
export function PolicyCard({ onLink }: Props) {
  const { autoPolicyProvider, vehicles, monthlyPremium } = useAutoInsurancePolicies()
  return (
    <View>
      <CardGradient
        role="group"
        aria-label="Your policy"
        importantForAccessibility="no"
        style={[savingsStyles.card, savingsStyles.row]}
      >
        <View style={savingsStyles.main}>
          <CustomText style={savingsStyles.title}>{autoPolicyProvider}</CustomText>
          {vehicles.map((vehicle, index) => (
            <CustomText key={index} style={savingsStyles.text}>
              {vehicle}
            </CustomText>
          ))}
        </View>
        <CustomText style={styles.premium}>{`$${monthlyPremium}/mo`}</CustomText>
      </CardGradient>
      <Touchable style={styles.link} onPress={() => onLink()}>
        <Icon name="link" size={18} color={theme.ZUVI_PURPLE} />
        <CustomText style={savingsStyles.accent}>Link Different Policy</CustomText>
      </Touchable>
    </View>
  )
}

const WITHOUT_OFFERS = {
  title: 'Unlock auto insurance offers',
  text: 'Provide information to save $700/yr on average',
  button: 'Get Started',
}
const WITH_OFFERS = { title: 'Unlock better offers', text: 'Save $700 on average', button: 'Link Existing Policy' }

/** In place of the policy, for an account that was entered by hand. */
export function UnlockCard({ onLink }: Props) {
  const { title, text, button } = useAutoInsuranceOffers().hasNoOffers ? WITHOUT_OFFERS : WITH_OFFERS
  return (
    <CardGradient style={[savingsStyles.card, savingsStyles.list]}>
      <View>
        <CustomText style={savingsStyles.title}>{title}</CustomText>
        <CustomText style={savingsStyles.text}>{text}</CustomText>
      </View>
      <FormButton isPrimary title={button} onPress={onLink} />
    </CardGradient>
  )
}

const { SPACER_2 } = semanticSpacing

const styles = StyleSheet.create({
  premium: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_PRIMARY },
  link: {
    height: 44,
    marginBottom: -SPACER_2,
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    gap: SPACER_2,
  },
})
