import { addPoints, EXAMPLES } from '../../../server/accounts'
import type { Fault } from '../../../server/faults'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import { abortAllRequests } from '../../api/requestTimeout'
import { endUserSession } from '../../utils/sameUser'
import { pause } from '../../utils/time'
import { getCurrentUser, logout } from '../auth/authOperations'
import { randomFrom } from './random.testSetup'

export const PEOPLE = ['ann', 'fay'] as const
type Person = (typeof PEOPLE)[number]

export const FAULTS: Fault[] = ['lost', 'lost', 'lost', 'lost', 'offline', 500, 'html', 400]

/** Something that the person does, and the call that may fail meanwhile. */
export type Deed = { act: () => Promise<unknown>; call: string; reads: string[]; faults?: Fault[] }

export type World = Awaited<ReturnType<typeof startWorld>>

/** An app in use by one person after another, with a server that loses, refuses and delays. */
export async function startWorld(seed: number) {
  const { happens, oneOf } = randomFrom(seed)
  const { server, phone, ...started } = await startTestApp({ user: 'ann', os: oneOf(['ios', 'android']) })
  const world = {
    happens,
    oneOf,
    server,
    phone,
    app: started as Awaited<ReturnType<typeof startStore>>,
    person: 'ann' as Person,
    page: 'home' as 'home' | 'code' | 'faceCheck',
    steps: [] as string[],
    /** How the present deed's call fails. */
    fault: undefined as Fault | undefined,
    account: () => server.account(world.person),
    restart,
    signInAs,
    carryOut,
  }

  async function restart() {
    world.steps.push('restart')
    await world.app.persistor.flush()
    const copy = phone.setup.disk.getItem('root')
    endUserSession()
    abortAllRequests()
    await world.app.persistor.flush()
    // An app that is closed writes nothing about the end of what was running.
    if (copy) phone.setup.disk.setItem('root', copy)
    world.app = await startStore()
    await world.app.dispatch(getCurrentUser())
    world.page = 'home'
  }

  async function signInAs(person: Person) {
    world.steps.push(`sign in as ${person}`)
    await world.app.dispatch(logout({ isUserInitiated: true }))
    // The number with which the next line signs in.
    server.account(person).user.phoneNumber = EXAMPLES[person].user.phoneNumber
    await world.app.signIn(person)
    Object.assign(world, { person, page: 'home' })
  }

  async function carryOut({ act, call, reads, faults = FAULTS }: Deed) {
    // The app learns of these points only later.
    if (happens(0.5)) addPoints(world.account(), oneOf([500, 3000, 4750]))
    // A read that fails in another way is tried again for over a second.
    const fault = happens(0.5) ? (call.startsWith('GET') ? 400 : oneOf(faults)) : undefined
    world.fault = fault
    const unreadable = reads.filter(() => happens(0.4))
    const isCutOff = happens(0.7)
    const interruption = happens(0.15) && oneOf([restart, () => signInAs(oneOf(PEOPLE))])
    const gap = unreadable.length > 0 && `${isCutOff ? 'after it' : 'with'} no ${unreadable.join(', ')}`
    world.steps.push(
      [`${act.name}: ${call} ${fault ? JSON.stringify(fault) : 'works'}`, gap].filter(Boolean).join(', '),
    )

    const recoveries = fault ? [server.always(call, fault)] : []
    // The server may leave empty lists out, and by mistake others.
    const failureOf = (read: string): Fault =>
      read === 'GET /cashout/all' && happens(0.5) ? { status: 200, body: {} } : 400
    const disconnect = () => recoveries.push(...unreadable.map((read) => server.always(read, failureOf(read))))
    if (!isCutOff) disconnect()
    const release = server.hold(call)
    const before = server.calls(call).length
    let isDone = false
    const acting = act().finally(() => (isDone = true))
    while (!isDone && server.calls(call).length === before) await pause(1)
    if (isCutOff) disconnect()
    if (interruption && !isDone) await interruption()
    release()
    await acting
    for (const recover of recoveries) recover()
  }

  return world
}
