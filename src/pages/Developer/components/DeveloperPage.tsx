import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, type ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Gradient } from '../../../components/gradients/Gradient'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = Pick<ComponentProps<typeof Page>, 'children' | 'footer' | 'scroll'> & {
  title: string
  /** The drawer keeps a page mounted that was left: use this to clear its state. */
  onLeave?: () => void
}

const BACKGROUND = { colors: ['#E3C3FF', '#F9E7E4'], angle: 200, angleCenter: { x: 0.3, y: 0.3 } } as const

export function DeveloperPage({ title, onLeave, ...page }: Props) {
  const navigation = useNavigation()

  const leave = useEffectEvent(() => onLeave?.())
  useEffect(() => navigation.addListener('blur', () => leave()), [navigation])

  const header = (
    <>
      <TitleBar onClose={navigation.goBack} />
      <CustomText role="heading" style={styles.title}>
        {title}
      </CustomText>
    </>
  )
  return (
    <Gradient {...BACKGROUND} style={styles.page}>
      <Page {...page} background="clear" header={header} contentStyle={styles.content} />
    </Gradient>
  )
}

const { SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  page: { flex: 1 },
  title: { ...theme.textStyles.HEADING_MD, marginBottom: SPACER_2, color: theme.ZUVI_BLACK, textAlign: 'center' },
  content: { gap: SPACER_3, paddingVertical: SPACER_3 },
})
