/*
 * Stands in for the survey partner, with a list of surveys, a page that shows them and a route
 * that completes one. A button on the page posts its survey's id; the route then closes the survey
 * and awards its points, and the page loads again. All three share the account's open surveys and
 * earned points.
 */
import { dataOf } from '../accounts'
import { accountOf, refuse, type Request, type Routes } from '../routes'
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

/**
 * Each account gets its own array, but the survey objects in it are shared, so change the array
 * and not the surveys.
 */
const surveysOf = dataOf(() => ({ open: [...SURVEYS], earned: 0 }))

// Replacing the page adds nothing to the history, so that going back leaves the wall.
const COMPLETE = `<script>
async function complete(button, user) {
  button.disabled = true
  await fetch('/simulator/bitLabs/surveys/' + button.value + user, { method: 'POST' })
  location.replace(user)
}
</script>`

/**
 * These routes are open, so the account comes from `uid` in the address.
 */
const userOf = ({ accounts, query }: Request) => accountOf(accounts, query.uid)

/** The partner's wall, or with `survey` in its address the page of that one. */
function wall(request: Request) {
  const account = userOf(request)
  const { open, earned } = surveysOf(account)
  const { survey } = request.query
  // Without `survey`, all open ones are shown. Completing one leads to an address with `uid`
  // alone, and so to the rest.
  const buttons = open
    .filter(({ id }) => !survey || id === survey)
    .map(
      ({ id, loi, value }) =>
        `<button value="${id}" onclick="complete(this, '?uid=${account.user.id}')">Complete (${loi} minutes, ${value} points)</button>`,
    )
  const text = `This page stands in for the partner. You have earned ${earned} points here.`
  return page(request.url, ['BitLabs surveys', text], buttons.join('') + COMPLETE)
}

export const bitLabsRoutes: Routes = {
  open: {
    // What the SDK's stand-in and the wall call.
    'GET /simulator/bitLabs/surveys': (request) => {
      const account = userOf(request)
      const address = `${request.origin}/site/bitlabs/?uid=${account.user.id}`
      // The added `survey` makes the page show this one's button only.
      return surveysOf(account).open.map((survey) => ({ ...survey, click_url: `${address}&survey=${survey.id}` }))
    },

    'POST /simulator/bitLabs/surveys/:id': (request) => {
      const account = userOf(request)
      const held = surveysOf(account)
      const survey = held.open.find(({ id }) => id === request.params.id)
      if (!survey) throw refuse(404, { message: 'This survey is not open' })
      // Without the conversion, the text '420' would be appended to the total instead of added.
      const amount = Number(survey.value)
      // Once removed, a survey that is posted again gets the 404 above and pays nothing.
      held.open = held.open.filter((other) => other !== survey)
      held.earned += amount
      award(account, { type: 'survey', amount, description: 'BitLabs survey' })
    },

    'GET /site/bitlabs/': wall,
  },
}
