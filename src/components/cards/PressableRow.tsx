import type { PropsWithChildren } from 'react'
import type { StyleProp, ViewStyle } from 'react-native'
import { useOnePress } from '../../hooks/useOnePress'
import { Touchable } from '../buttons/Touchable'
import { Group } from '../layout/Group'

type Props = PropsWithChildren<{
  /** Names the row where it is no button. */
  title: string
  style: StyleProp<ViewStyle>
  activeOpacity?: number
  onPress?: () => void
}>

/** A row that is one button where it has an `onPress`, and otherwise a `group`. */
export function PressableRow({ title, style, activeOpacity, onPress, children }: Props) {
  const press = useOnePress()
  return onPress ? (
    <Touchable activeOpacity={activeOpacity} onPress={press(() => onPress())} style={style}>
      {children}
    </Touchable>
  ) : (
    <Group aria-label={title} style={style}>
      {children}
    </Group>
  )
}
