import { Adjoe } from '../../src/native/Adjoe'
import { standIn } from '../standIn'
import { reportReward } from './reportReward'

export const adjoe = standIn(
  Adjoe,
  (phone) => {
    let userId: string | undefined

    async function showGames() {
      const { outcome } = await phone.ask('Adjoe.showCatalog', {
        title: 'adjoe Playtime',
        text: 'The catalogue of games that pay for playing time.',
        outcomes: { closed: 'Close', played: 'Play a game' },
      })
      if (outcome === 'played') await reportReward(phone, 'offer', { userId, partner: 'adjoe' })
    }

    return {
      async init(_appHash, options) {
        userId = options.userId
      },
      showCatalog: async () => void showGames(),
    }
  },
  { outcomes: { showCatalog: ['closed', 'played'] }, secrets: { init: [0] } },
)
