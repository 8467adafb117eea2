import { Children, type PropsWithChildren, type ReactNode } from 'react'
import { sharedStyles } from '../../theme/sharedStyles'
import { CustomText } from './CustomText'

/** Puts a non-breaking space before "pts" or "points", so that no line ends between an amount and its unit. */
const keepUnitAttached = (child: ReactNode) =>
  typeof child === 'string' ? child.replace(/ (?=(pts?|points?)\b)/gi, '\u00A0') : child

/** Emphasised text, such as an amount, inside a `CustomText`. */
export function PurpleText({ children }: PropsWithChildren) {
  return <CustomText style={sharedStyles.link}>{Children.map(children, keepUnitAttached)}</CustomText>
}
