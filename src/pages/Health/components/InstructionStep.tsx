import { type ComponentProps, type ReactNode } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { guarded } from '../../../analytics/crashLog'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { PhoneScene } from '../../../components/pictures/PhoneScene'
import { StepNumber } from '../../../components/pictures/StepNumber'
import { CustomText } from '../../../components/text/CustomText'
import { useStack } from '../../../hooks/navigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { AddressOpener } from '../../../native/AddressOpener'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { LinkRow } from './LinkRow'

const HEALTH_APP_SHARING_TAB = 'x-apple-health://SharingOverview'

type Props = {
  number: number
  /** The start of the page's event names. */
  eventPrefix: string
  title: string
  /** What the Health app shows at this step. */
  scene: ComponentProps<typeof PhoneScene>
  /** The buttons. */
  children: ReactNode
}

/** One step on the way to Zuvi's access switches in the Health app. */
export function InstructionStep({ number, eventPrefix, title, scene, children }: Props) {
  const stack = useStack()
  const press = useOnePress()

  function back() {
    analytics.track(`${eventPrefix} back clicked`)
    stack.goBack()
  }

  function openHealthApp() {
    analytics.track(`${eventPrefix} Open Health App`)
    return guarded('openHealthApp', () => AddressOpener.open(HEALTH_APP_SHARING_TAB))
  }

  return (
    <Page header={<TitleBar onBack={back} />} contentStyle={styles.content} footer={children}>
      <StepNumber number={number} />
      <CustomText role="heading" style={styles.title}>
        {title}
      </CustomText>
      <LinkRow title="Click here to open Apple Health" onPress={press(openHealthApp)} />
      <PhoneScene kind="list" {...scene} />
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', gap: semanticSpacing.SPACER_3, paddingTop: 0 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
})
