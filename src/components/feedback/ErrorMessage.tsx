import { View, type StyleProp, type ViewStyle } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { CustomText } from '../text/CustomText'

type Props = { errorValue?: string | false | null; containerStyle?: StyleProp<ViewStyle> }

/** One error line under a form field. Without a message its container keeps its place. */
export function ErrorMessage({ errorValue, containerStyle }: Props) {
  return (
    <View style={containerStyle}>
      <CustomText role={errorValue ? 'alert' : undefined} style={sharedStyles.errorText}>
        {errorValue}
      </CustomText>
    </View>
  )
}
