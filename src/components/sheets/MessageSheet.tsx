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
  /** Beside the message, or above the title of a centred sheet. */
  picture?: PictureName
  isCentred?: boolean
  title: string
  message: string
  buttonText?: string
  /** Without it the button closes the sheet. */
  onPress?: () => void
}

/** A sheet that explains one thing, above one button. */
export function MessageSheet({ ref, picture, isCentred, title, message, buttonText = 'Got it', onPress }: Props) {
  const disc = picture && <Disc name={picture} size={64} />
  return (
    <Sheet ref={ref} label={title} header={isCentred ? 'none' : 'title'} radius={isCentred ? 24 : undefined}>
      <View style={styles.content}>
        {isCentred ? (
          <View style={styles.centred}>
            {disc}
            <CustomText role="heading" style={styles.centredTitle}>
              {title}
            </CustomText>
            <CustomText style={styles.centredMessage}>{message}</CustomText>
          </View>
        ) : (
          <View style={styles.row}>
            {disc}
            <CustomText style={styles.message}>{message}</CustomText>
          </View>
        )}
        <FormButton isPrimary title={buttonText} onPress={onPress ?? (() => ref.current?.close())} />
      </View>
    </Sheet>
  )
}

const { SPACER_1, SPACER_3, SPACER_4, SPACER_5, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  content: { padding: SPACER_5, paddingTop: SPACER_1, gap: SPACER_6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACER_4 },
  message: { ...theme.textStyles.BODY_LG, flex: 1, color: theme.DARK_GREY },
  centred: { alignItems: 'center', gap: SPACER_3 },
  centredTitle: { ...theme.textStyles.HEADING_MD, fontSize: 22, color: theme.ZUVI_BLACK, textAlign: 'center' },
  centredMessage: { ...theme.textStyles.BODY_MD, color: theme.NEAR_BLACK_60, textAlign: 'center' },
})
