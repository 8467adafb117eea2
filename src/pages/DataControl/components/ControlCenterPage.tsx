import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Spinner } from '../../../components/feedback/Spinner'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import type { PictureName } from '../../../components/pictures/pictures'
import { Scene } from '../../../components/pictures/Scene'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { LearnMoreLink } from '../../DataDividends/shared/LearnMoreLink'
import type { Prose } from '../../DataDividends/shared/prose'
import { ProseText } from '../../DataDividends/shared/ProseText'
import type { ConsentDraft } from '../useConsentDraft'
import { AreSwitchesLoading } from './SwitchCard'

type Props = {
  title: string
  /** The main object of the illustration, then its companions. */
  pictures: readonly [PictureName, ...PictureName[]]
  introduction: Prose
  draft: ConsentDraft
  isSaving: boolean
  onBack: () => void
  onLearnMore: () => void
  children: ReactNode
}

/** The frame of the three control centres. */
export function ControlCenterPage({
  title,
  pictures,
  introduction,
  draft,
  isSaving,
  onBack,
  onLearnMore,
  children,
}: Props) {
  const [main, ...companions] = pictures
  const spinner = isSaving && (
    <View style={styles.spinner}>
      <Spinner />
    </View>
  )
  return (
    <Page fade={200} header={<TitleBar title={title} onBack={onBack} right={spinner} />} contentStyle={styles.content}>
      <View>
        <Scene main={main} companions={companions} width={170} />
        <ProseText prose={introduction} style={styles.introduction} />
        <LearnMoreLink onPress={onLearnMore} />
      </View>
      {draft.hasFailed && (
        <View>
          <ProseText
            prose={`We couldn't load your current choices${draft.isKnown ? ', so the switches may not show what you share' : ''}.`}
            style={styles.failure}
          />
          <FormButton buttonType="clear" title="Try again" onPress={() => draft.refetch()} />
        </View>
      )}
      <AreSwitchesLoading value={!draft.isKnown}>{children}</AreSwitchesLoading>
    </Page>
  )
}

const { SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  content: { paddingTop: SPACER_2, gap: SPACER_4 },
  spinner: { marginRight: SPACER_3 },
  introduction: { ...theme.textStyles.BODY_LG, marginTop: SPACER_3, textAlign: 'center' },
  failure: { color: theme.colors.TEXT_DANGER, textAlign: 'center' },
})
