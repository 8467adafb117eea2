import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { CustomText } from '../text/CustomText'
import { Disc } from '../pictures/Disc'
import { FormButton } from '../buttons/FormButton'
import type { PictureName } from '../pictures/pictures'
import { Sheet, type SheetHandle } from './Sheet'

type Props = {
  ref: RefObject<SheetHandle | null>
  /** Stands above the words, which are then centred. */
  picture?: PictureName
  title: string
  message: string
  buttonText?: string
  /** Without it the button closes the sheet. */
  onPress?: () => void
}

/** A sheet that explains one thing, above one button. */
export function MessageSheet({ ref, picture, title, message, buttonText = 'Got it', onPress }: Props) {
  const alignment = picture && styles.centred
  return (
    <Sheet ref={ref} label={title}>
      <View style={styles.content}>
        {picture && <Disc name={picture} style={styles.picture} />}
        <CustomText role="heading" style={[styles.title, alignment]}>
          {title}
        </CustomText>
        <CustomText style={[styles.message, alignment]}>{message}</CustomText>
        <FormButton isPrimary title={buttonText} onPress={onPress ?? (() => ref.current?.close())} />
      </View>
    </Sheet>
  )
}

const { SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  content: { padding: SPACER_5, paddingTop: SPACER_3, gap: SPACER_3 },
  picture: { alignSelf: 'center' },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY },
  message: { ...theme.textStyles.BODY_LG, color: theme.DARK_GREY, marginBottom: SPACER_3 },
  centred: { textAlign: 'center' },
})
