import { Rover, type RoverCollectOptions, type RoverConnection, type RoverDelegate } from '../../src/native/Rover'
import { ROVER_ID_TO_ZUVI_NAME, ZUVI_TO_ROVER_NAME } from '../../src/utils/retailers/retailerIds'
import type { Phone } from '../Phone'
import { sampleReceipts } from '../receipts'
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
const ERRORS = {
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

    async function outcomeOf({ merchantId, allowUserInteractionRequired }: RoverCollectOptions) {
      if (!allowUserInteractionRequired)
        return (phone.take('Rover.collect')?.outcome ?? 'collected') as keyof typeof outcomes
      const title = `Sign in to ${MERCHANTS.find((merchant) => merchant.merchantId === merchantId)?.name}`
      return (await phone.ask('Rover.collect', { title, text: 'Through Rover', outcomes })).outcome
    }

    async function runCollection(options: RoverCollectOptions, delegate: RoverDelegate, session: string) {
      await new Promise((reply) => delegate.roverDidInit(session, options, reply))
      const outcome = await outcomeOf(options)
      if (outcome !== 'collected') return delegate.roverDidFinish(session, { error: ERRORS[outcome] })

      const { merchantId, account = 'shopper@example.com' } = options
      const connection = { merchantId, account, password: 'simulated-password' }
      held.set([...without(connection), connection])
      const login = {
        oldAccount: options.account,
        newAccount: account,
        password: connection.password,
        cookiesBase64: '',
      }
      await new Promise<void>((reply) => delegate.roverAccountDidLogin(session, login, reply))
      delegate.roverDidCollect(session, sampleReceipts(3))
      delegate.roverDidFinish(session, {})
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
        phone.listen('Rover.backgroundSessionStarts', () => willStart('simulated-task'))
        phone.listen('Rover.backgroundSessionEnds', () => willFinish('simulated-task', held.get()))
      },
      syslog() {},
    }
  },
  { outcomes: { collect: Object.keys(outcomes) }, events: { backgroundSessionStarts: {}, backgroundSessionEnds: {} } },
)
