import type { PropsWithChildren } from 'react'
import { sharedStyles } from '../../theme/sharedStyles'
import { CustomText } from './CustomText'

/** The words of a sentence that stand out, such as an amount. It goes inside a `CustomText`. */
export function PurpleText({ children }: PropsWithChildren) {
  return <CustomText style={sharedStyles.link}>{children}</CustomText>
}
