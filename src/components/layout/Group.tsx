import { View, type ViewProps } from 'react-native'

/**
 * A part of a page, with a name for screen readers. TalkBack would say that name in place of the texts within, or read
 * the whole part in one breath. So on Android only the texts are read.
 */
export const Group = (props: ViewProps) => <View role="group" importantForAccessibility="no" {...props} />
