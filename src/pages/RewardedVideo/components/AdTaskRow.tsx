import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { Icon } from '../../../components/icons/Icon'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'

type Props = PropsWithChildren<{ title: string; amount: number; isDone: boolean }>

/** One of the day's three videos. Its children go at the right. */
export function AdTaskRow({ title, amount, isDone, children }: Props) {
  return (
    <Group aria-label={title} style={styles.row}>
      <View accessible role="img" aria-label={isDone ? 'Done' : 'Not done'}>
        <Icon
          name={isDone ? 'checkmark-circle' : 'ellipse-outline'}
          size={28}
          color={isDone ? theme.ZUVI_PURPLE : theme.colors.BORDER_DEFAULT}
        />
      </View>
      <View style={styles.texts}>
        <CustomText style={styles.title}>{title}</CustomText>
        <CustomText style={styles.line}>Earn {amount} PTS</CustomText>
      </View>
      {children}
    </Group>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 8 },
  texts: { flex: 1 },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  line: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
})
