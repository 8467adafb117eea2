import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/CustomText'
import { Disc } from '../../../components/Disc'
import { FormButton } from '../../../components/FormButton'
import type { PictureName } from '../../../components/pictures'
import { Sheet, type SheetHandle } from '../../../components/Sheet'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { cashoutStyles } from '../cashoutStyles'

type Props = {
  ref: Ref<SheetHandle>
  picture: PictureName
  title: string
  message: string
  buttonText: string
  onPress: () => void
}

export function MessageSheet({ ref, picture, title, message, buttonText, onPress }: Props) {
  return (
    <Sheet ref={ref} label={title}>
      <View style={styles.content}>
        <Disc name={picture} />
        <CustomText role="heading" style={cashoutStyles.title}>
          {title}
        </CustomText>
        <CustomText style={[cashoutStyles.description, cashoutStyles.centred, styles.message]}>{message}</CustomText>
        <FormButton isPrimary title={buttonText} onPress={onPress} />
      </View>
    </Sheet>
  )
}

const { SPACER_2, SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  content: { alignItems: 'center', padding: SPACER_5, paddingTop: SPACER_2, gap: SPACER_3 },
  message: { marginBottom: SPACER_3 },
})
