import { Children, type PropsWithChildren } from 'react'
import { sharedStyles } from '../../theme/sharedStyles'
import { keepUnitAttached } from '../../utils/points'
import { CustomText } from './CustomText'

/** Emphasised text, such as an amount, inside a `CustomText`. */
export function PurpleText({ children }: PropsWithChildren) {
  const pieces = Children.map(children, (child) => (typeof child === 'string' ? keepUnitAttached(child) : child))
  return <CustomText style={sharedStyles.link}>{pieces}</CustomText>
}
