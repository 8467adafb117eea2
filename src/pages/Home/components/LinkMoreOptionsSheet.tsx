import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { Touchable } from '../../../components/buttons/Touchable'
import { TaskItem } from '../../../components/cards/TaskItem'
import { AmountsView } from '../../../components/feedback/AmountsView'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { CustomText } from '../../../components/text/CustomText'
import { MarkedText } from '../../../components/text/MarkedText'
import { goTo, useStack } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { linkOptions, type LinkOption } from '../linkOptions'
import { useCombinedRetailerList } from '../useCombinedRetailerList'

type Choice = Pick<LinkOption, 'event' | 'eventProperties' | 'destination'>

const VIEW_ALL: Choice = { event: 'Link More Sheet - View All clicked', destination: ['Accounts'] }

/** The content of the "Get more claims" sheet. */
export function LinkMoreOptionsSheet({ onClose }: { onClose: () => void }) {
  const navigation = useStack()
  const press = useOnePress()
  const served = useCombinedRetailerList()
  const linkedAccount = useAppSelector((state) => state.linkedAccount)
  const pointsSystem = useAppSelector((state) => state.pointsSystem)

  const choose = press(({ event, eventProperties, destination }: Choice) => {
    if (eventProperties) analytics.trackWithProperties(event, eventProperties)
    else analytics.track(event)
    onClose()
    goTo(navigation, destination)
  })

  return (
    <View style={styles.sheet}>
      {linkOptions({ os, served, linkedAccount, pointsSystem }).map((option) => {
        const card = (
          <TaskItem
            key={option.id}
            themeType="Light"
            earnings={option.logo ? <RetailerLogo retailer={option.logo} size={45} /> : option.earnings}
            earningsType={option.logo ? undefined : 'pts'}
            description={option.description}
            details={<MarkedText text={option.details} />}
            buttonText="Link"
            onPress={() => choose(option)}
          />
        )
        return option.hasTableAmounts ? <AmountsView key={option.id}>{card}</AmountsView> : card
      })}
      <Touchable onPress={() => choose(VIEW_ALL)} style={styles.viewAll}>
        <CustomText style={styles.viewAllText}>View All</CustomText>
      </Touchable>
    </View>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  sheet: { gap: SPACER_3, paddingHorizontal: SPACER_4 },
  viewAll: { alignSelf: 'center', padding: SPACER_3 },
  viewAllText: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_PURPLE },
})
