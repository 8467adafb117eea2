import { StyleSheet, View } from 'react-native'
import { CountdownBadge } from '../../../components/cards/CountdownBadge'
import { PointsFigure } from '../../../components/cards/PointsFigure'
import { PurpleText } from '../../../components/text/PurpleText'
import { useNow } from '../../../hooks/useNow'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAmount, useAppSelector } from '../../../store/hooks'
import { daysLeftText, wholeDaysBetween } from '../../../utils/dates'
import { amountText } from '../../../utils/points'
import { deadlineText } from '../challengeRules'
import { useOpenScanner } from '../useOpenScanner'
import { useWeeklyGoal } from '../useWeeklyGoal'
import { Card, CardAction, CardDetail, CardHeading } from './cardParts'
import { ReceiptVolumeCounter } from './ReceiptVolumeCounter'
import { ReceiptWeekStreakCounter } from './ReceiptWeekStreakCounter'

const KEEP_SCANNING = 'Keep scanning to maximize your pts!'

export function FirstScanBonus() {
  const offer = useAppSelector(({ receipts }) => receipts.activationInfo)
  const { nextActivationBonus: points = 0, nextActivationBonusType = '', endsAt } = offer
  const isOver = useNow((now) => !!endsAt && endsAt <= now)
  if (points <= 0 || isOver) return null

  const title = `${nextActivationBonusType} Scan Bonus`.trim()
  const top = (
    <CardHeading figure={<PointsFigure points={points} />} title={title}>
      <View style={styles.deadline}>
        {!!endsAt && <CountdownBadge text={() => daysLeftText(wholeDaysBetween(Date.now(), endsAt) + 1)} />}
        <CardDetail>{endsAt ? deadlineText(endsAt) : 'Scan your first receipt for a bonus'}</CardDetail>
      </View>
    </CardHeading>
  )
  return <Card name={title} top={top} />
}

export function WeeklyGoalCard() {
  const press = useOnePress()
  const openScanner = useOpenScanner('ReceiptChallengeSection', '[ReceiptScanner] Receipt Tab Icon Scan Receipts Click')
  const { volume, volumeGoal, lastGoal, points } = useWeeklyGoal()

  const isOpen = volume < lastGoal
  const title = `Scan ${volumeGoal} ${lastGoal > volumeGoal && volume >= volumeGoal ? 'More ' : ''}Receipts`
  const top = (
    <>
      <CardHeading
        figure={isOpen && points !== undefined && <PointsFigure points={points} />}
        title={title}
        titleLines={2}
      >
        {isOpen ? <CountdownBadge text={() => daysLeftText()} /> : <CardDetail>{KEEP_SCANNING}</CardDetail>}
      </CardHeading>
      <CardAction title="Claim" onPress={press(openScanner)} />
    </>
  )
  return (
    <Card name={title} top={top}>
      <ReceiptVolumeCounter />
    </Card>
  )
}

export function WeekStreakCard() {
  const streak = useAppSelector(({ receipts }) => receipts.weekStreak)
  const isActive = useAppSelector(({ receipts }) => receipts.activeThisWeek)
  const points = useAmount('scan_week_streak_bonus')
  if (streak <= 0) return null

  const title = `${streak}-Week Scan Streak`
  const top = (
    <CardHeading figure={!isActive && points !== undefined && <PointsFigure points={points} />} title={title}>
      <CardDetail>
        {isActive ? 'Keep the streak next week to earn ' : 'Scan one receipt by Sunday to earn '}
        <PurpleText>{amountText(points)}</PurpleText>
      </CardDetail>
    </CardHeading>
  )
  return (
    <Card name={title} top={top}>
      <ReceiptWeekStreakCounter streakNumber={streak} activeThisWeek={isActive} />
    </Card>
  )
}

const styles = StyleSheet.create({
  deadline: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 6, rowGap: 2 },
})
