import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { SuccessPage } from '../../../components/layout/SuccessPage'
import { theme } from '../../../theme/theme'
import type { Prose } from '../../DataDividends/shared/prose'
import { ProseText } from '../../DataDividends/shared/ProseText'

export function AppUsageSuccessPage({ prose, ...page }: ComponentProps<typeof SuccessPage> & { prose: Prose }) {
  return <SuccessPage {...page} message={<ProseText prose={prose} style={styles.message} />} />
}

const styles = StyleSheet.create({ message: { ...theme.textStyles.BODY_LG, textAlign: 'center' } })
