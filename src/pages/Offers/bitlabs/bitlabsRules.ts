import type { BitlabsGameOffer, BitlabsGoal } from '../../../api/records/offers'
import { wholePoints } from '../../../utils/points'
import { lowerCasePts } from '../offerTexts'

const tag = (displayName: string, emoji: string) => ({ displayName, emoji })

const OTHER = tag('Other', 'joystick')

const gameCategoryMap = new Map(
  Object.entries({
    action: tag('Action', 'video_game'),
    adventure: tag('Adventure', 'world_map'),
    arcade: tag('Arcade', 'joystick'),
    board: tag('Board', 'game_die'),
    card: tag('Card', 'black_joker'),
    casino: tag('Casino', 'slot_machine'),
    casual: tag('Casual', 'slightly_smiling_face'),
    education: tag('Education', 'books'),
    music: tag('Music', 'musical_note'),
    puzzle: tag('Puzzle', 'brain'),
    racing: tag('Racing', 'checkered_flag'),
    role_playing: tag('Role Playing', 'performing_arts'),
    simulation: tag('Simulation', 'gear'),
    sports: tag('Sports', 'soccer'),
    strategy: tag('Strategy', 'trophy'),
    trivia: tag('Trivia', 'thinking_face'),
    word: tag('Word', 'abc'),
    bnpl: tag('BNPL', 'bank'),
    finance: tag('Finance', 'dollar'),
    giving: tag('Giving', 'gift_heart'),
    shopping: tag('Shopping', 'shopping_trolley'),
    sports_betting: tag('Sports Betting', 'trophy'),
    other: OTHER,
  }),
)

/** The first of the game's categories that the app knows. */
export const categoryOf = ({ app_metadata }: BitlabsGameOffer) =>
  app_metadata?.categories?.map((name) => gameCategoryMap.get(name.toLowerCase())).find(Boolean) ?? OTHER

export const truncate = (name: string) => (name.length > 16 ? `${name.slice(0, 16)}...` : name)

export const pointsText = ({ total_points }: BitlabsGameOffer) => lowerCasePts(wholePoints(total_points))

/** Moves the first pinned game to the front. */
export function stickyFirst(offers: BitlabsGameOffer[]) {
  const sticky = offers.find(({ is_sticky }) => is_sticky)
  return sticky ? [sticky, ...offers.filter((offer) => offer !== sticky)] : offers
}

/** The promotional amount wins whenever it is given, even as the text "0". */
export const goalAmount = ({ promotional_points, points }: BitlabsGoal) => wholePoints(promotional_points || points)

/** Undefined if no goal pays. */
export function startHint({ events = [] }: BitlabsGameOffer) {
  const first = events.find((goal) => goalAmount(goal) > 0)
  return first && `${first.name} to start earning`
}

/** One line per sentence. A full stop between two digits, as in "$4.99", ends none. */
export const requirementLines = ({ requirements }: BitlabsGameOffer) =>
  (requirements ?? '').split(/[\n:;!]|(?<!\d)\.|\.(?!\d)/).filter((line) => line.trim())
