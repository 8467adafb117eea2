import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import type { PlaidLink } from '../../../api/records/links'
import { theme } from '../../../theme/theme'
import { institutionLogoOf } from './connectionErrors'
import { LinkIcon } from './LinkIcon'

/** The bank of a linked card. One without a logo is a grey disc, with `fallback` on it. */
export function InstitutionLogo({ link, fallback }: { link: PlaidLink; fallback?: ReactNode }) {
  const logo = institutionLogoOf(link)
  return (
    <View aria-hidden style={[styles.disc, !logo && styles.grey]}>
      {logo ? <LinkIcon icon={logo} /> : fallback}
    </View>
  )
}

const styles = StyleSheet.create({
  disc: { width: 40, height: 40, borderRadius: 20, overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
  grey: { backgroundColor: theme.colors.BG_SUBTLE },
})
