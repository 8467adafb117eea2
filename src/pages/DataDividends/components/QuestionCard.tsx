import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'
import type { Block, Question } from '../explainerText'
import { DataUseIcon } from '../shared/DataUseIcon'
import { ProseText } from '../shared/ProseText'

const USE_HEADINGS = { research: 'Market research', ads: 'Personalized Ads' }

const isUse = (block: Block | undefined) => typeof block === 'object' && 'use' in block

export function QuestionCard({ question, answer }: Question) {
  return (
    <View style={styles.card}>
      <CustomText role="heading" style={styles.question}>
        {question}
      </CustomText>
      {answer.map((block, index) => (
        <Fragment key={index}>
          {(index === 0 || isUse(block) || isUse(answer[index - 1])) && <View style={sharedStyles.sectionDivider} />}
          <AnswerBlock block={block} />
        </Fragment>
      ))}
    </View>
  )
}

function AnswerBlock({ block }: { block: Block }) {
  if (typeof block === 'string' || Array.isArray(block)) return <ProseText prose={block} />
  if ('bullets' in block) {
    return (
      <Group role="list" style={styles.bullets}>
        {block.bullets.map((bullet) => (
          <View key={bullet} role="listitem" style={styles.bullet}>
            <View style={styles.dot} />
            <ProseText prose={bullet} style={styles.bulletText} />
          </View>
        ))}
      </Group>
    )
  }
  return (
    <>
      <View style={styles.use}>
        <DataUseIcon use={block.use} />
        <CustomText style={styles.useHeading}>{USE_HEADINGS[block.use]}</CustomText>
      </View>
      <ProseText prose={block.text} />
      {!!block.example && <ProseText prose={`Example: ${block.example}`} style={styles.example} />}
    </>
  )
}

const { SPACER_1, SPACER_2, SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  card: {
    padding: SPACER_5,
    gap: SPACER_3,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  question: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  bullets: { gap: SPACER_1 },
  bullet: { flexDirection: 'row', gap: SPACER_2 },
  bulletText: { flex: 1 },
  dot: { width: 4, height: 4, borderRadius: 2, marginTop: SPACER_2, backgroundColor: theme.ZUVI_PURPLE },
  use: { flexDirection: 'row', alignItems: 'center', gap: SPACER_3 },
  useHeading: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY },
  example: { color: theme.colors.TEXT_SECONDARY },
})
