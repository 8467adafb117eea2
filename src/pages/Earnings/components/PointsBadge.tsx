import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { Gradient } from '../../../components/gradients/Gradient'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { groupedPoints, withCommas } from '../../../utils/points'
import { RollingNumber } from './RollingNumber'

const FRAME = ['rgba(255, 255, 255, 0.1)', 'rgba(255, 255, 255, 0)'] as const

export function PointsBadge({ points }: { points: number }) {
  return (
    <Badge label={groupedPoints(points)}>
      <CustomText style={styles.number}>{groupedPoints(points)}</CustomText>
    </Badge>
  )
}

export function AnimatedPointsBadge({ points }: { points: number }) {
  const text = withCommas(points)
  return (
    <Gradient colors={FRAME} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={styles.frame}>
      <Badge label={text}>
        <RollingNumber text={text} style={NUMBER} />
      </Badge>
    </Gradient>
  )
}

function Badge({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View accessible role="img" aria-label={`${label} PTS`} style={styles.badge}>
      {children}
      <CustomText style={styles.unit}>PTS</CustomText>
    </View>
  )
}

const { SPACER_1, SPACER_2, SPACER_3 } = semanticSpacing

const NUMBER = { ...theme.textStyles.HEADING_LG, color: theme.colors.TEXT_INVERSE }

const styles = StyleSheet.create({
  frame: { padding: 1, borderRadius: 12 },
  badge: {
    minWidth: 114,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: SPACER_1,
    paddingVertical: SPACER_2,
    paddingHorizontal: SPACER_3,
    borderRadius: 11,
    backgroundColor: 'rgba(0, 0, 0, 0.4)',
  },
  number: NUMBER,
  unit: { ...theme.textStyles.BODY_MD_STRONG, marginTop: SPACER_2, color: theme.colors.TEXT_INVERSE },
})
