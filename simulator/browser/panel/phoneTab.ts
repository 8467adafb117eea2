import { localTimeText } from '../../../src/utils/dates'
import { redactSecrets } from '../../../src/utils/redactSecrets'
import { MEMORY_PREFIX, type Phone } from '../../Phone'
import { button, el } from '../dom'
import { setPhoneTime } from '../phoneClock'
import { lineOf, type Line } from '../phoneLine'
import { accepts, group, line, note, restart, row } from './parts'

function lately({ calls, texts }: Phone) {
  const copied = calls.findLast(({ name }) => name === 'Clipboard.setText')
  const felt = calls.findLast(({ name }) => /^(Haptics|Vibration)\./.test(name))
  return [
    line('Clipboard', String(copied?.args[0] ?? 'empty')),
    line('Last felt', felt?.name ?? 'nothing'),
    ...texts.map(({ to, text }) => line(`Text to ${to}`, text)).reverse(),
  ]
}

/** Permissions, and what partners keep on the phone, such as linked accounts. */
function memories(phone: Phone) {
  const keys = Object.keys(localStorage).filter((key) => key.startsWith(MEMORY_PREFIX))
  return keys.sort().map((key) => {
    const forget = button('Forget', () => {
      localStorage.removeItem(key)
      phone.emit('Phone.memory')
    })
    return line(key.slice(MEMORY_PREFIX.length), String(redactSecrets(localStorage.getItem(key))), forget)
  })
}

function dateSetting(inside: Window) {
  const phoneNow = (inside as typeof window).Date.now()
  const value = localTimeText(new Date(phoneNow)).slice(0, 'YYYY-MM-DDTHH:mm'.length)
  const field = el('input', { type: 'datetime-local', ariaLabel: 'Date and time', value })

  function restartAt(time?: number) {
    setPhoneTime(time)
    restart(inside)
  }
  function setDate() {
    const time = new Date(field.value).getTime()
    if (accepts(field, !Number.isNaN(time), 'Choose a date and a time.')) restartAt(time)
  }

  return group(
    'Date',
    row(field),
    row(
      button('Set the date', setDate),
      button('Use the real date', () => restartAt()),
    ),
    note('The app restarts. The local server keeps the real date.'),
  )
}

function lineSetting(phone: Phone) {
  const line = lineOf(phone)
  const field = el(
    'select',
    { ariaLabel: 'Line', onchange: () => line.set(field.value as Line) },
    el('option', { value: 'good' }, 'Good'),
    el('option', { value: 'bad' }, 'Bad: every call slow, one in ten lost'),
  )
  const showLine = () => (field.value = line.get())
  phone.listen('Phone.memory', showLine)
  showLine()
  return group('Line to the server', row(field))
}

export function phoneTab(inside: Window) {
  const { phone } = inside
  const holds = el('div')
  const redraw = () => holds.replaceChildren(...lately(phone), ...memories(phone))
  for (const news of ['Phone.call', 'Phone.text', 'Phone.memory']) phone.listen(news, redraw)
  redraw()

  return [
    row(
      button('Sign out', () => restart(inside, { erase: 'app' })),
      button('Erase the phone', () => restart(inside, { erase: 'phone' })),
    ),
    note('A browser has no secure storage: tokens and passwords lie unprotected in this tab. Enter no real ones.'),
    dateSetting(inside),
    lineSetting(phone),
    group('On the phone', holds),
  ]
}
