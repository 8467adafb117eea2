import { Rover, type RoverCollectOptions, type RoverConnection, type RoverDelegate } from '../../src/native/Rover'
import { ROVER_ID_TO_ZUVI_NAME, ZUVI_TO_ROVER_NAME } from '../../src/utils/retailers/retailerIds'
import type { Phone } from '../Phone'
import { historyInBatches, sampleReceipts } from '../receipts'
import { standIn } from '../standIn'

const MERCHANTS = Object.entries(ROVER_ID_TO_ZUVI_NAME).map(([id, retailer = '']) => ({
  merchantId: Number(id),
  name: ZUVI_TO_ROVER_NAME(retailer).replace(/\b\w/g, (letter) => letter.toUpperCase()),
  logoDark: '',
  logoLight: '',
}))

const outcomes = {
  collected: 'Sign in',
  cancelled: 'Close',
  interactionRequired: 'The retailer wants more',
  error: 'The retailer is down',
}
/** The account's whole history since `fromDate`. "historyStepwise" waits for the event "nextBatch" between batches. */
const HISTORY_OUTCOMES = ['history', 'historyStepwise'] as const
type Outcome = keyof typeof outcomes | (typeof HISTORY_OUTCOMES)[number]

const DEFAULT_ACCOUNT = 'shopper@example.com'
const password = 'simulated-password'

const ERRORS: Partial<Record<Outcome, string>> = {
  cancelled: 'user cancelled UIR',
  interactionRequired: 'User interaction required',
  error: 'The retailer is down',
}

/** The accounts that the SDK holds a sign-in for. */
export const heldConnections = (phone: Phone) => phone.memory<RoverConnection[]>('Rover.connections', [])

export const rover = standIn(
  Rover,
  (phone) => {
    const held = heldConnections(phone)
    const without = ({ merchantId, account }: Omit<RoverConnection, 'password'>) =>
      held.get().filter((connection) => connection.merchantId !== merchantId || connection.account !== account)
    let isConfigured = false
    let sessions = 0

    function mustBeConfigured() {
      if (!isConfigured) throw new Error('Rover is not configured')
    }

    const hold = (connection: RoverConnection) => held.set([...without(connection), connection])

    const nextBatch = () =>
      new Promise<void>((resolve) => {
        const stop = phone.listen('Rover.nextBatch', () => {
          stop()
          resolve()
        })
      })

    /** The person may sign in to another account than the one that Rover was asked to collect. */
    async function signIn({
      merchantId,
      account = DEFAULT_ACCOUNT,
      allowUserInteractionRequired,
    }: RoverCollectOptions) {
      const title = `Sign in to ${MERCHANTS.find((merchant) => merchant.merchantId === merchantId)?.name}`
      const field = { label: 'E-mail address', value: account }
      const { outcome = 'collected', data = account } = allowUserInteractionRequired
        ? await phone.ask('Rover.collect', { title, text: 'Through Rover', field, outcomes })
        : (phone.take('Rover.collect') ?? {})
      return { outcome: outcome as Outcome, account: String(data) }
    }

    async function runCollection(options: RoverCollectOptions, delegate: RoverDelegate, session: string) {
      await new Promise((reply) => delegate.roverDidInit(session, options, reply))
      const { outcome, account } = await signIn(options)
      if (ERRORS[outcome]) return delegate.roverDidFinish(session, ERRORS[outcome])

      const { merchantId } = options
      hold({ merchantId, account, password })
      await new Promise<void>((reply) =>
        delegate.roverAccountDidLogin(session, options.account, account, password, '', reply),
      )
      const batches = outcome === 'collected' ? [sampleReceipts(3)] : historyInBatches(options.fromDate)
      for (const [index, batch] of batches.entries()) {
        if (index > 0 && outcome === 'historyStepwise') await nextBatch()
        delegate.roverDidCollect(
          session,
          batch.map((receipt) => ({ ...receipt, account })),
        )
      }
      delegate.roverDidFinish(session)
    }

    return {
      async configure() {
        isConfigured = true
        return MERCHANTS
      },
      async connections() {
        mustBeConfigured()
        return held.get()
      },
      async collect(options, delegate) {
        mustBeConfigured()
        if (delegate.uuid) throw new Error('The delegate is in use')
        const session = (delegate.uuid = `collection-${++sessions}`)
        setTimeout(() => runCollection(options, delegate, session))
      },
      async remove(connection) {
        mustBeConfigured()
        held.set(without(connection))
      },
      scheduleBackgroundCollections(willStart, willFinish) {
        phone.listen('Rover.backgroundSessionStarts', (start?: { retailers?: string[] }) => {
          // The event may name further retailers to hold a sign-in for.
          for (const retailer of start?.retailers ?? []) {
            const merchant = MERCHANTS.find(({ merchantId }) => ROVER_ID_TO_ZUVI_NAME[merchantId] === retailer)
            if (merchant) hold({ merchantId: merchant.merchantId, account: DEFAULT_ACCOUNT, password })
          }
          willStart('simulated-task')
        })
        phone.listen('Rover.backgroundSessionEnds', () => willFinish('simulated-task', held.get()))
      },
      syslog() {},
    }
  },
  {
    outcomes: { collect: [...Object.keys(outcomes), ...HISTORY_OUTCOMES] },
    events: { backgroundSessionStarts: { retailers: [] }, backgroundSessionEnds: {}, nextBatch: {} },
  },
)
