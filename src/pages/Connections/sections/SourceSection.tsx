import type { PropsWithChildren } from 'react'
import { StyleSheet } from 'react-native'
import { Section } from '../../../components/layout/Section'
import { HighlightedSubtitle } from '../components/HighlightedSubtitle'
import { CARD_GAP } from '../drawerRules'

/** The rows of one kind of source, under a line that says what it pays. */
export function SourceSection({ title, subtitle, children }: PropsWithChildren<{ title: string; subtitle: string }>) {
  return (
    <Section title={title} subtitle={<HighlightedSubtitle text={subtitle} />} childrenStyle={styles.rows}>
      {children}
    </Section>
  )
}

const styles = StyleSheet.create({ rows: { gap: CARD_GAP } })
