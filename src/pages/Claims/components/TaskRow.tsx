import type { ReactNode } from 'react'
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import gmail from '../../../assets/EmailLinking/Gmail.png'
import { Touchable } from '../../../components/buttons/Touchable'
import { Emoji } from '../../../components/icons/Emoji'
import { Group } from '../../../components/layout/Group'
import { Picture } from '../../../components/pictures/Picture'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { CustomText } from '../../../components/text/CustomText'
import { pointsColumn, taskItemStyles } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'
import { os } from '../../../utils/platform'
import { groupedPoints } from '../../../utils/points'
import type { TaskDetail, TaskIcon } from '../taskRowRules'

/** Another look and label for the "Claim" button. */
export type CallToAction = { style?: StyleProp<ViewStyle>; content: ReactNode }

type Props = {
  points: number
  title: string
  detail?: TaskDetail
  moreDetail?: string
  callToAction?: CallToAction
  onClaim: () => void
}

const SIGN_SIZE = 16

export function TaskRow({ points, title, detail, moreDetail, callToAction, onClaim }: Props) {
  return (
    <Group aria-label={title} style={[taskItemStyles.row, styles.row]}>
      <View style={pointsColumn}>
        <CustomText style={points > 99 ? taskItemStyles.claimPointsSmall : taskItemStyles.claimPoints}>
          {groupedPoints(points)}
        </CustomText>
        <CustomText style={taskItemStyles.claimPointsText}>PTS</CustomText>
      </View>
      <View style={styles.words}>
        <CustomText numberOfLines={2} style={[taskItemStyles.claimDescription, styles.title]}>
          {title}
        </CustomText>
        {detail && (
          <View style={[taskItemStyles.claimDetailsImageWrapper, styles.detail]}>
            {detail.sign && <DetailIcon sign={detail.sign} />}
            <CustomText numberOfLines={1} style={[taskItemStyles.claimDetails, styles.detailText]}>
              {detail.text}
            </CustomText>
          </View>
        )}
        {!!moreDetail && (
          <CustomText numberOfLines={1} style={taskItemStyles.moreTaskDetails}>
            {moreDetail}
          </CustomText>
        )}
      </View>
      <Touchable hitSlop={4} onPress={() => onClaim()} style={callToAction?.style ?? taskItemStyles.claimBtn}>
        <CustomText style={taskItemStyles.claimText}>{callToAction?.content ?? 'Claim'}</CustomText>
      </Touchable>
    </Group>
  )
}

function DetailIcon({ sign }: { sign: TaskIcon }) {
  if ('emoji' in sign) return <Emoji aria-hidden name={sign.emoji} size={12} />
  if ('retailer' in sign) return <RetailerLogo retailer={sign.retailer} size={SIGN_SIZE} />
  if (sign.picture === 'gmail') return <Picture source={gmail} size={SIGN_SIZE} />
  return <Picture name={sign.picture} size={SIGN_SIZE} />
}

const styles = StyleSheet.create({
  row: { paddingVertical: 0, backgroundColor: theme.colors.BG_ELEVATED, borderRadius: theme.BUTTON_BORDER_RADIUS },
  words: { flex: 1, marginRight: 8 },
  title: { width: 'auto', marginTop: 0, fontSize: os === 'android' ? 15 : 16 },
  detail: { alignItems: 'center', gap: 4 },
  detailText: { flexShrink: 1, marginTop: 0 },
})
