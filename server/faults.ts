import { match } from './routes'

/**
 * What a test can make of a call:
 * - a status, or a status with a body: answered so, not carried out;
 * - "html", "empty": 200 with a web page or `{}`, not carried out;
 * - "offline": no answer, not carried out;
 * - "lost": carried out, but the answer never arrives;
 * - "silent": not carried out, and the line stays open.
 */
export type Fault = number | { status: number; body?: unknown } | 'html' | 'empty' | 'offline' | 'lost' | 'silent'

type Planned = { pattern: string; fault: Fault; times: number }
type Hold = { pattern: string; released: Promise<void> }

const fits = (pattern: string, call: string) => pattern === '*' || match(pattern, call)

export class Faults {
  private planned: Planned[] = []
  private holds: Hold[] = []

  /** For the next call like "PUT /tasks/:id". A read is tried four times, so let it fail four times, or with a 4xx. */
  next = (pattern: string, fault: Fault, times = 1) => void this.planned.push({ pattern, fault, times })

  /** For every such call, "*" for all, until the function that is returned is called. */
  always = (pattern: string, fault: Fault) => {
    const planned = { pattern, fault, times: Infinity }
    this.planned.push(planned)
    return () => void (planned.times = 0)
  }

  /** Such calls are carried out, but their answers wait until the function that is returned is called. */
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
