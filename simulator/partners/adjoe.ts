import { Adjoe } from '../../src/native/Adjoe'
import { standIn } from '../standIn'

export const adjoe = standIn(
  Adjoe,
  (phone) => ({
    async init() {},
    async showCatalog() {
      void phone.ask('Adjoe.showCatalog', {
        title: 'adjoe Playtime',
        text: 'The catalogue of games that pay for playing time.',
        outcomes: { closed: 'Close' },
      })
    },
  }),
  { outcomes: { showCatalog: ['closed'] }, secrets: { init: [0] } },
)
