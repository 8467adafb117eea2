import type { Call, Phone } from '../../Phone'
import { el } from '../dom'
import { row, segments } from './parts'

const MOST_LINES = 200

const isEvent = ({ name }: Call) => name === 'Mixpanel.track'

function entry(call: Call) {
  const [title, ...details] = isEvent(call) ? call.args : [call.name, ...call.args]
  const brief = details.map((detail) => JSON.stringify(detail)).join(', ')
  const whole = details.map((detail) => JSON.stringify(detail, null, 2)).join('\n')
  return el('details', {}, el('summary', {}, el('b', {}, String(title)), el('span', {}, brief)), el('pre', {}, whole))
}

/** The analytics events, or all other calls to the phone and its partners, newest first. */
export function activity(phone: Phone) {
  let showsEvents = true
  const list = el('div', { className: 'entries', role: 'log', ariaLabel: 'Events and calls', ariaLive: 'off' })
  const filter = el('input', { type: 'search', ariaLabel: 'Filter', placeholder: 'Filter', oninput: redraw })

  const isShown = (call: Call) =>
    isEvent(call) === showsEvents &&
    JSON.stringify([call.name, call.args]).toLowerCase().includes(filter.value.toLowerCase())

  function redraw() {
    list.replaceChildren(...phone.calls.filter(isShown).slice(-MOST_LINES).reverse().map(entry))
  }

  phone.listen<Call>('Phone.call', (call) => {
    if (isShown(call)) list.prepend(entry(call))
    list.children[MOST_LINES]?.remove()
  })
  redraw()

  const kinds = segments(['Events', 'Calls'], 'Events', (kind) => {
    showsEvents = kind === 'Events'
    redraw()
  })
  return el('div', { className: 'activity' }, row(kinds, filter), list)
}
