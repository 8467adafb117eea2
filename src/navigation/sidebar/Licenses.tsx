import { useDrawerStatus } from '@react-navigation/drawer'
import { useEffect, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../components/buttons/Touchable'
import { Spinner } from '../../components/feedback/Spinner'
import { Sheet, type SheetHandle } from '../../components/sheets/Sheet'
import { CustomText } from '../../components/text/CustomText'
import { useOnDemand } from '../../hooks/useOnDemand'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { onDemand } from '../../utils/onDemand'
import { CREDITS } from './credits'

const notices = onDemand(() => import('./notices.gen'))

export function Licenses() {
  const sheet = useRef<SheetHandle>(null)
  // A link to a tab closes the sidebar, but covers no page.
  const isSidebarOpen = useDrawerStatus() === 'open'
  useEffect(() => {
    if (!isSidebarOpen) sheet.current?.close()
  }, [isSidebarOpen])

  return (
    <>
      <Touchable onPress={() => sheet.current?.open()} style={styles.link}>
        <CustomText style={styles.linkText}>Licenses</CustomText>
      </Touchable>
      <Sheet ref={sheet} label="Licenses">
        <Paragraphs />
      </Sheet>
    </>
  )
}

/** Our own credits, and the notices of the libraries that the app contains. */
function Paragraphs() {
  const { module } = useOnDemand(notices)
  return (
    <View style={styles.credits}>
      {[...CREDITS, ...(module?.NOTICES ?? [])].map((paragraph, index) => (
        <CustomText key={index} style={styles.paragraph}>
          {paragraph}
        </CustomText>
      ))}
      {!module && <Spinner />}
    </View>
  )
}

const { SPACER_2, SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  link: { paddingVertical: SPACER_2 },
  linkText: { ...theme.textStyles.BODY_SM, color: theme.NEAR_BLACK_60, textDecorationLine: 'underline' },
  credits: { gap: SPACER_3, paddingHorizontal: SPACER_5, paddingBottom: SPACER_5 },
  paragraph: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
})
