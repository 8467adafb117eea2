import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/CustomText'
import { FormButton } from '../../../components/FormButton'
import { Sheet, type SheetHandle } from '../../../components/Sheet'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = { ref: RefObject<SheetHandle | null>; title: string; message: string }

/** Says why something cannot be done. */
export function GotItSheet({ ref, title, message }: Props) {
  return (
    <Sheet ref={ref} label={title}>
      <View style={styles.content}>
        <CustomText role="heading" style={styles.title}>
          {title}
        </CustomText>
        <CustomText style={styles.message}>{message}</CustomText>
        <FormButton isPrimary title="Got it" onPress={() => ref.current?.close()} />
      </View>
    </Sheet>
  )
}

const { SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  content: { padding: SPACER_5, paddingTop: SPACER_3, gap: SPACER_3 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY },
  message: { ...theme.textStyles.BODY_LG, color: theme.DARK_GREY, marginBottom: SPACER_3 },
})
