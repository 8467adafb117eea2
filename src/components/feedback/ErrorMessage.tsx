import { View, type StyleProp, type ViewStyle } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { AlertText } from '../text/AlertText'

type Props = { errorValue?: string | false | null; containerStyle?: StyleProp<ViewStyle> }

/** One error line under a form field. Without a message its container keeps its place. */
export function ErrorMessage({ errorValue, containerStyle }: Props) {
  return (
    <View style={containerStyle}>
      <AlertText style={sharedStyles.errorText}>{errorValue}</AlertText>
    </View>
  )
}
