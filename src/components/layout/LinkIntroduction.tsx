import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { useAreAmountsAwaited } from '../../hooks/useIsAwaited'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { BenefitRow } from '../cards/BenefitRow'
import { Spinner } from '../feedback/Spinner'
import { MarkedText } from '../text/MarkedText'
import { PageIntro } from '../text/PageIntro'
import { Page } from './Page'
import { TitleBar } from './TitleBar'

type Props = {
  picture: ReactNode
  title: string
  /** This and the benefits are rendered by `MarkedText`. */
  description: string
  benefits: readonly [link: string, sync: string, earn: string]
  /** Whether the texts may still change, since it is not known yet if a bonus is due. */
  isLoading?: boolean
  smallPrint?: ReactNode
  footer: ReactNode
  /** Tracked when the cross is pressed. */
  closeEvent: string
}

const EMOJI = ['🔗', '💯', '💰']

/** The first page of a linking flow: what the source earns, and the button that starts its sign-in. */
export function LinkIntroduction({ picture, title, description, benefits, isLoading, closeEvent, ...page }: Props) {
  const navigation = useNavigation()
  const areAmountsAwaited = useAreAmountsAwaited()
  const isReady = !areAmountsAwaited && !isLoading

  function close() {
    analytics.track(closeEvent)
    navigation.goBack()
  }

  return (
    <Page header={<TitleBar onClose={close} />} contentStyle={styles.content} {...page}>
      <PageIntro
        picture={picture}
        title={title}
        text={isReady && <MarkedText text={description} />}
        hasDivider={isReady}
      />
      {isReady ? (
        <View style={styles.benefits}>
          {benefits.map((text, index) => (
            <BenefitRow key={index} icon={EMOJI[index]} text={text} />
          ))}
        </View>
      ) : (
        <Spinner size="large" />
      )}
    </Page>
  )
}

const styles = StyleSheet.create({ content: { paddingTop: 0 }, benefits: { gap: semanticSpacing.SPACER_2 } })
