import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { Touchable } from '../../components/buttons/Touchable'
import { Sheet, type SheetHandle } from '../../components/sheets/Sheet'
import { CustomText } from '../../components/text/CustomText'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { CREDITS } from './credits'

export function Licenses() {
  const sheet = useRef<SheetHandle>(null)
  return (
    <>
      <Touchable onPress={() => sheet.current?.open()} style={styles.link}>
        <CustomText style={styles.linkText}>Licenses</CustomText>
      </Touchable>
      <Sheet ref={sheet} label="Licenses">
        <View style={styles.credits}>
          {CREDITS.map((paragraph) => (
            <CustomText key={paragraph} style={styles.paragraph}>
              {paragraph}
            </CustomText>
          ))}
        </View>
      </Sheet>
    </>
  )
}

const { SPACER_2, SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  link: { paddingVertical: SPACER_2 },
  linkText: { ...theme.textStyles.BODY_SM, color: theme.NEAR_BLACK_60, textDecorationLine: 'underline' },
  credits: { gap: SPACER_3, paddingHorizontal: SPACER_5, paddingBottom: SPACER_5 },
  paragraph: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
})
