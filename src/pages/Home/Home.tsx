import { Notice } from '../../components/Notice'
import { useAppSelector } from '../../store/hooks'
import { groupedPoints } from '../../utils/points'

export function Home() {
  const points = useAppSelector((state) => state.auth.currentUser.points)
  return <Notice picture="coin" title={`${groupedPoints(points)} PTS`} message="Your home feed is on its way." />
}
