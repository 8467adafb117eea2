import { useNavigation } from '@react-navigation/native'
import { StyleSheet } from 'react-native'
import { CustomText } from '../../components/text/CustomText'
import { Page } from '../../components/layout/Page'
import { TitleBar } from '../../components/layout/TitleBar'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { StoreWindow } from './StoreWindow'

const INSTALL_ADDRESS = `${process.env.EXPO_PUBLIC_DESKTOP_EXTENSION_HOST || 'zuvi.example'}/desktop`

export function BrowserExtensionSimple() {
  const navigation = useNavigation()
  return (
    <Page header={<TitleBar onBack={() => navigation.goBack()} />} contentStyle={styles.content}>
      <StoreWindow />
      <CustomText style={styles.text}>{'To install, go to this website \n on your computer:'}</CustomText>
      <CustomText selectable style={styles.address}>
        {INSTALL_ADDRESS}
      </CustomText>
    </Page>
  )
}

const { SPACER_3, SPACER_7 } = semanticSpacing

const styles = StyleSheet.create({
  content: { alignItems: 'center', justifyContent: 'center', gap: SPACER_3, paddingBottom: 96 },
  text: { ...theme.textStyles.BODY_LG, marginTop: SPACER_7, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  address: { ...theme.textStyles.HEADING_MD, color: theme.ZUVI_PURPLE, textAlign: 'center' },
})
