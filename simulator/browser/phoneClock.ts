const KEY = 'simulator:clockOffset'

const RealDate = Date

/** Sets the phone's date from its next start on; the clock runs on from there. Without a time, it is right again. */
export function setPhoneTime(time?: number) {
  if (time === undefined) localStorage.removeItem(KEY)
  else localStorage.setItem(KEY, String(time - RealDate.now()))
}

/** Shifts `Date` by the offset that the panel has set. Timers and the local server keep the real time. */
export function applyPhoneTime() {
  const offset = Number(localStorage.getItem(KEY))
  if (!offset) return
  const now = () => RealDate.now() + offset
  globalThis.Date = new Proxy(RealDate, {
    construct: (target, args, newTarget) => Reflect.construct(target, args.length ? args : [now()], newTarget),
    get: (target, name) => (name === 'now' ? now : Reflect.get(target, name)),
  })
}
