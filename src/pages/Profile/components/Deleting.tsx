import { StyleSheet } from 'react-native'
import { IconTile } from '../../../components/icons/IconTile'
import { Page } from '../../../components/layout/Page'
import { CustomText } from '../../../components/text/CustomText'
import { useNoWayBack } from '../../../hooks/useNoWayBack'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

/** It ends with the log-out. Going back would stop nothing, and would offer a second deletion. */
export function Deleting() {
  useNoWayBack()
  return (
    <Page background="white" contentStyle={styles.content}>
      <IconTile name="spinner" color="white" />
      <CustomText role="heading" style={styles.title}>
        Deleting your account and all your data...
      </CustomText>
    </Page>
  )
}

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', gap: semanticSpacing.SPACER_5 },
  title: { ...theme.textStyles.HEADING_MD, maxWidth: 280, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
})
