import { analytics } from '../../analytics/analytics'
import { connectInsuranceAccount, getInsuranceAccounts } from '../../store/autoInsurance/autoInsuranceOperations'
import type { AppDispatch } from '../../store/createAppAsyncThunk'
import { fresh } from '../../store/freshFetch'
import { isOutcomeOpen } from '../../store/sendOnce'
import { isRecord, parseJson, textOf } from '../../utils/records'
import { redactSecrets } from '../../utils/redactSecrets'
import { sameUser } from '../../utils/sameUser'

type Metadata = Record<string, unknown>
type Connection = { connectionId: string; issuerName?: string; isLinked: boolean }

const VIEWS_AFTER_THE_FORM = ['Remarketing Opt-in', 'Quote Loading']

const fieldOf = (value: unknown, name: string) => (isRecord(value) ? value[name] : undefined)

function trackSave({ isLinked }: Connection, isSaved: boolean) {
  if (!isSaved)
    analytics.track(isLinked ? 'Failed to Connect Insurance Account' : 'Failed to Capture Manual Form Fill Account')
  else if (isLinked) analytics.trackWithProperties('Insurance Account Connected', { bonus: 0 })
  else analytics.track('Insurance Account Manual Form Filled')
}

/** Makes the message handler of one widget. It saves each connection once, and calls `closeFlow` once. */
export function createTrellisListener(
  dispatch: AppDispatch,
  closeFlow: () => void,
  openPage: (address: unknown) => void,
) {
  const same = sameUser()
  /** The connection ids that are saved or being saved. */
  const saved = new Set<string>()
  let isWithoutLogin = false
  let hasFilledForm = false
  let isClosed = false

  async function save(connection: Connection) {
    if (!connection.connectionId || saved.has(connection.connectionId)) return
    saved.add(connection.connectionId)
    const outcome = await dispatch(connectInsuranceAccount(connection))
    if (!same()) return
    const failure = 'error' in outcome ? outcome.error : undefined
    trackSave(connection, !failure)
    // One whose answer was lost may be saved, so it is not sent again.
    if (failure && !isOutcomeOpen(failure)) saved.delete(connection.connectionId)
    // Home fetched the accounts when the flow closed, possibly before the server had this one.
    if (!failure && isClosed) void dispatch(fresh(getInsuranceAccounts()))
  }

  function onView(view: string) {
    if (isWithoutLogin && VIEWS_AFTER_THE_FORM.includes(view)) hasFilledForm = true
    if (view.startsWith('No Login')) isWithoutLogin = true
    if (view === 'Credentials') isWithoutLogin = false
  }

  function onClose({ accountReferenceId, issuer, accountLinked }: Metadata) {
    const issuerName = textOf(fieldOf(issuer, 'name'))
    if (isWithoutLogin && hasFilledForm && issuerName && accountLinked !== true) {
      void save({ connectionId: textOf(accountReferenceId), issuerName, isLinked: false })
    }
    if (isClosed) return
    isClosed = true
    closeFlow()
  }

  return (text: string) => {
    const message = parseJson(text)
    if (!isRecord(message) || !same()) return
    const [event, name] = [textOf(message.event), textOf(message.name)]
    if (!name && !event) return
    const metadata = isRecord(message.metadata) ? message.metadata : {}

    // The partner decides what the metadata holds, and the user signs in to their insurer in its window.
    analytics.trackWithProperties(`Trellis - ${name || event}`, redactSecrets(metadata) as Metadata)
    if (name === 'CLICK_OFFER') openPage(fieldOf(metadata.offer, 'clickUrl'))
    if (event === 'onEvent' && name === 'TRANSITION_VIEW') onView(textOf(metadata.view_name))
    if (event === 'onConnect') void save({ connectionId: textOf(message.connectionId), isLinked: true })
    if (event === 'onClose') onClose(metadata)
  }
}
