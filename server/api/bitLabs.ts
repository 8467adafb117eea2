import { dataOf, type Account } from '../accounts'
import { accountOf, type Request, type Routes } from '../routes'
import { page } from '../site'
import { award } from './tasks'

/** BitLabs sends some rewards as text. */
const SURVEYS = [
  { id: 'survey-1', value: 180, loi: 4, rating: 5 },
  { id: 'survey-2', value: '420', loi: 9, rating: 4 },
  { id: 'survey-3', value: 950, loi: 18, rating: 5 },
  { id: 'survey-4', value: 75, loi: 2, rating: 3 },
  { id: 'survey-5', value: 610, loi: 12, rating: 4 },
  { id: 'survey-6', value: 1300, loi: 25, rating: 3 },
]

/** The surveys that the user has not completed yet. */
const surveysOf = dataOf(() => ({ open: [...SURVEYS] }))

/** The partner's wall, or with `survey` in its address the page of that one. */
function wall({ url, query }: Request, account: Account, news = 'This page stands in for the partner.') {
  const { open } = surveysOf(account)
  const surveys = open.filter(({ id }) => !query.survey || id === query.survey)
  const buttons = surveys.map(
    ({ id, loi, value }) =>
      `<form method="post" action="?uid=${account.user.id}&completed=${id}"><button>Complete (${loi} minutes, ${value} points)</button></form>`,
  )
  return page(url, ['BitLabs surveys', surveys.length > 0 ? news : `${news} No survey is left.`], buttons.join(''))
}

const userOf = ({ accounts, query }: Request) => accountOf(accounts, query.uid)

export const bitLabsRoutes: Routes = {
  open: {
    // For the SDK's stand-in.
    'GET /simulator/bitLabs/surveys': (request) => {
      const account = userOf(request)
      const wallOf = `${request.origin}/site/bitlabs/?uid=${account.user.id}`
      return surveysOf(account).open.map((survey) => ({ ...survey, click_url: `${wallOf}&survey=${survey.id}` }))
    },

    'GET /site/bitlabs/': (request) => wall(request, userOf(request)),
    'POST /site/bitlabs/': (request) => {
      const account = userOf(request)
      const held = surveysOf(account)
      const survey = held.open.find(({ id }) => id === request.query.completed)
      if (!survey) return wall(request, account, 'This survey is closed.')
      held.open = held.open.filter((other) => other !== survey)
      award(account, { type: 'survey', amount: Number(survey.value), description: 'BitLabs survey' })
      return wall(request, account, `You earned ${survey.value} points.`)
    },
  },
}
