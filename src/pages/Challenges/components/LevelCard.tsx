import type { PropsWithChildren, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { PointsFigure } from '../../../components/cards/PointsFigure'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { pointsColumn } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'

type Props = PropsWithChildren<{ level: number; bonus: number; details: ReactNode }>

/** The white card of a level that is still to be completed. */
export function LevelCard({ level, bonus, details, children }: Props) {
  const title = `Complete Level ${level} Tasks`
  return (
    <Group aria-label={title} style={styles.card}>
      <View style={styles.header}>
        <View style={pointsColumn}>
          <PointsFigure points={bonus} />
        </View>
        <View style={styles.words}>
          <CustomText numberOfLines={1} style={styles.title}>
            {title}
          </CustomText>
          {details}
        </View>
      </View>
      <View style={styles.body}>{children}</View>
    </Group>
  )
}

const { SPACER_1, SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  card: {
    gap: SPACER_4,
    paddingVertical: SPACER_4,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  header: { flexDirection: 'row', alignItems: 'center', paddingRight: SPACER_5 },
  body: { gap: SPACER_4, paddingHorizontal: SPACER_5 },
  words: { flex: 1, gap: SPACER_1 },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.ZUVI_BLACK },
})
