import { match } from './routes'

export type PlannedAnswer = { status: number; body?: unknown; isExecuted?: true }

/** What a server answers that has executed the call before, and refuses it the second time. */
export const REFUSED_REPEAT: PlannedAnswer = { status: 409, isExecuted: true }

/**
 * A fault that a test can inject. A status (with an optional body) is returned without executing the call, unless
 * `isExecuted`. "html" and "empty" return 200 with a web page or `{}`, also without executing it. "offline" drops the
 * connection before executing the call, and "lost" after. "twice" executes it twice, as if the network had repeated it,
 * and returns the second answer. "silent" keeps the connection open and never executes or responds.
 */
export type Fault = number | PlannedAnswer | 'html' | 'empty' | 'offline' | 'lost' | 'twice' | 'silent'

/** Whether the caller is to get the call's own answer, if any. */
export const hasOwnAnswer = (fault: Fault | undefined): fault is undefined | 'lost' | 'twice' =>
  fault === undefined || fault === 'lost' || fault === 'twice'

type Planned = { pattern: string; fault: Fault; times: number }
type Hold = { pattern: string; released: Promise<void> }

const fits = (pattern: string, call: string) => pattern === '*' || match(pattern, call)

export class Faults {
  private planned: Planned[] = []
  private holds: Hold[] = []

  /** For the next call like "PUT /tasks/:id". A read is tried four times, so let it fail four times, or with a 4xx. */
  next = (pattern: string, fault: Fault, times = 1) => void this.planned.push({ pattern, fault, times })

  /** For every matching call ("*" for all), until the returned function is called. */
  always = (pattern: string, fault: Fault) => {
    const planned = { pattern, fault, times: Infinity }
    this.planned.push(planned)
    return () => void (planned.times = 0)
  }

  /** Matching calls are executed, but their responses are held until the returned function is called. */
  hold = (pattern: string) => {
    let release = () => {}
    this.holds.push({ pattern, released: new Promise((resolve) => (release = resolve)) })
    return release
  }

  take(call: string): Fault | undefined {
    const planned = this.planned.find(({ pattern, times }) => times > 0 && fits(pattern, call))
    if (planned) planned.times--
    return planned?.fault
  }

  released(call: string) {
    return Promise.all(this.holds.filter(({ pattern }) => fits(pattern, call)).map((hold) => hold.released))
  }
}
