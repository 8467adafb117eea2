import { Pressable, StyleSheet, View } from 'react-native'
import { CardGradient } from '../../../components/cards/CardGradient'
import { TaskItem } from '../../../components/cards/TaskItem'
import { Scene } from '../../../components/pictures/Scene'
import { CustomText } from '../../../components/text/CustomText'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useOnePress } from '../../../hooks/useOnePress'
import { useWork } from '../../../hooks/useWork'
import { useAppStore } from '../../../store/hooks'
import { theme } from '../../../theme/theme'
import { ViewAllButton } from '../components/ViewAllButton'
import { openWebOffers } from './openWebOffers'

type Props = { shouldShowOfferWall?: boolean; onAdjoePress?: () => void; onBesitosPress?: () => void }

/** The way to the web list of offers: a button or a large card, by cohort. The walls follow the card only. */
export function WebNativeOfferEntryPoint({ shouldShowOfferWall, onAdjoePress, onBesitosPress }: Props) {
  const { cohortName } = useExperiment('WEB_NATIVE_OFFERS')
  const store = useAppStore()
  const press = useOnePress()
  const { press: open, ...work } = useWork(press(() => openWebOffers(store.getState)))

  if (cohortName === 'viewAll') return <ViewAllButton {...work} onPress={open} style={styles.button} />
  if (cohortName !== 'bigCard') return null

  const wall = { themeType: 'Light', earnings: '1K+', earningsType: 'PTS', buttonText: 'Play' } as const
  return (
    <View>
      <Pressable accessible={false} tabIndex={-1} onPress={open}>
        <CardGradient colors={theme.LIGHT_GRADIENT_COLOR} style={styles.card}>
          <Scene main="joypad" companions={['coin', 'trophy', 'die']} width={280} />
          <CustomText style={styles.headline}>{'Play games,\nearn points'}</CustomText>
          <ViewAllButton {...work} title="View all games" onPress={open} />
        </CardGradient>
      </Pressable>
      {shouldShowOfferWall && (
        <View style={styles.walls}>
          <CustomText role="heading" style={styles.title}>
            More Rewarded Games
          </CustomText>
          <TaskItem {...wall} description="Zuvi DedudIred" details="Earn every minute" onPress={onAdjoePress} />
          <TaskItem {...wall} description="Zuvi RarozUrud" details="Big challenges, big $$$" onPress={onBesitosPress} />
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  button: { marginTop: 8, borderRadius: 12 },
  card: { height: 450, justifyContent: 'space-between', padding: 20, borderRadius: theme.BUTTON_BORDER_RADIUS },
  headline: { ...theme.textStyles.HEADING_LG, color: theme.ZUVI_DARK_PURPLE, textAlign: 'center' },
  walls: { marginTop: 25, gap: 12 },
  title: { ...theme.textStyles.BODY_MD_STRONG, paddingLeft: 5, color: theme.ZUVI_BLACK },
})
