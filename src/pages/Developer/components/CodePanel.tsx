import { StyleSheet } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { inBrowser, os } from '../../../utils/platform'

export function CodePanel({ children }: { children: string }) {
  return (
    <CustomText selectable style={styles.panel}>
      {children}
    </CustomText>
  )
}

const styles = StyleSheet.create({
  panel: {
    padding: semanticSpacing.SPACER_3,
    borderRadius: semanticRadius.RADIUS_SMALL,
    backgroundColor: theme.colors.BG_SUBTLE_ALT,
    fontFamily: os === 'ios' && !inBrowser ? 'Menlo' : 'monospace',
    fontSize: 12,
    lineHeight: 18,
    color: theme.ZUVI_BLACK,
  },
})
