import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../src/components/text/CustomText'
import { theme } from '../../src/theme/theme'

/** One titled section of the gallery. With `wraps` its items are laid out in wrapping rows. */
export function Shelf({ title, wraps, children }: { title: string; wraps?: boolean; children: ReactNode }) {
  return (
    <View role="region" aria-label={title} style={styles.shelf}>
      <CustomText role="heading" style={theme.textStyles.HEADING_SM}>
        {title}
      </CustomText>
      <View style={[styles.things, wraps && styles.wraps]}>{children}</View>
    </View>
  )
}

/** An item with its name in the code below it. */
export function Named({ name, children }: { name: string; children: ReactNode }) {
  return (
    <View style={styles.named}>
      {children}
      <CustomText style={styles.name}>{name}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  shelf: { gap: 12, marginBottom: 32 },
  things: { gap: 10 },
  wraps: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'flex-start' },
  named: { minWidth: 80, alignItems: 'center', gap: 4 },
  name: { ...theme.textStyles.BODY_XS, width: 80, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
