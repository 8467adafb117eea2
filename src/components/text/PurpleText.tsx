import type { PropsWithChildren } from 'react'
import { sharedStyles } from '../../theme/sharedStyles'
import { CustomText } from './CustomText'

/** Emphasised text, such as an amount, inside a `CustomText`. */
export function PurpleText({ children }: PropsWithChildren) {
  return <CustomText style={sharedStyles.link}>{children}</CustomText>
}
