import { Picture } from '../../components/pictures/Picture'
import { getGameIcon } from './shared/games'

export function GameIcon({ game, size, radius }: { game: string; size: number; radius: number }) {
  return <Picture name={getGameIcon(game)} size={size} style={{ borderRadius: radius, overflow: 'hidden' }} />
}
