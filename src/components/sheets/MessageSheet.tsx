import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { FormButton } from '../buttons/FormButton'
import { Disc } from '../pictures/Disc'
import type { PictureName } from '../pictures/pictures'
import { CustomText } from '../text/CustomText'
import { Sheet, type SheetHandle } from './Sheet'

type Props = {
  ref: RefObject<SheetHandle | null>
  /** Rendered beside the message. */
  picture?: PictureName
  title: string
  message: string
  buttonText?: string
  /** Without it the button closes the sheet. */
  onPress?: () => void
}

/** A sheet that explains one thing, above one button. */
export function MessageSheet({ ref, picture, title, message, buttonText = 'Got it', onPress }: Props) {
  return (
    <Sheet ref={ref} label={title}>
      <View style={styles.content}>
        <View style={styles.row}>
          {picture && <Disc name={picture} size={64} />}
          <CustomText style={styles.message}>{message}</CustomText>
        </View>
        <FormButton isPrimary title={buttonText} onPress={onPress ?? (() => ref.current?.close())} />
      </View>
    </Sheet>
  )
}

const { SPACER_1, SPACER_4, SPACER_5, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  content: { padding: SPACER_5, paddingTop: SPACER_1, gap: SPACER_6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACER_4 },
  message: { ...theme.textStyles.BODY_LG, flex: 1, color: theme.DARK_GREY },
})
