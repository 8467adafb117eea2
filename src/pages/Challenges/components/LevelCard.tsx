import type { PropsWithChildren, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { taskItemStyles } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'

type Props = PropsWithChildren<{ level: number; bonus: number; details: ReactNode }>

/** The white card of a level that is still to be completed. */
export function LevelCard({ level, bonus, details, children }: Props) {
  const title = `Complete Level ${level} Tasks`
  return (
    <View role="group" aria-label={title} style={styles.card}>
      <View style={styles.header}>
        <View style={styles.bonus}>
          <CustomText style={taskItemStyles.claimPoints}>{bonus}</CustomText>
          <CustomText style={taskItemStyles.claimPointsText}>PTS</CustomText>
        </View>
        <View style={styles.words}>
          <CustomText numberOfLines={1} style={styles.title}>
            {title}
          </CustomText>
          {details}
        </View>
      </View>
      {children}
    </View>
  )
}

const { SPACER_1, SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  card: { gap: SPACER_4, padding: SPACER_4, borderRadius: theme.BUTTON_BORDER_RADIUS, backgroundColor: 'white' },
  header: { flexDirection: 'row', alignItems: 'center', gap: SPACER_3 },
  bonus: { alignItems: 'center' },
  words: { flex: 1, gap: SPACER_1 },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.ZUVI_BLACK },
})
