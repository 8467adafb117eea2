import { button, el } from '../dom'
import { options, row, withJson } from './parts'

const SHORTCUTS = {
  'Push tapped': 'PushMessaging.opened',
  'Push in front': 'PushMessaging.foregroundMessage',
  'Silent push': 'PushMessaging.backgroundMessage',
  'Deep link': 'Branch.link',
}

/** Fires any event that a stand-in declares, with data that can be edited. */
export function sendTab({ phone }: Window) {
  const examples = new Map(phone.modules.flatMap(({ events }) => Object.entries(events)))
  const event = el('select', { ariaLabel: 'Event' }, ...options([...examples.keys()].sort()))
  const data = el('textarea', { ariaLabel: 'Data of the event', spellcheck: false })

  function pick(name: string) {
    event.value = name
    data.value = JSON.stringify(examples.get(name), null, 2) ?? ''
  }
  event.onchange = () => pick(event.value)
  pick(SHORTCUTS['Push tapped'])

  const send = () => withJson(data, (value) => phone.emit(event.value, value))
  const shortcuts = Object.entries(SHORTCUTS).map(([label, name]) => button(label, () => pick(name), 'chip'))
  return [row(...shortcuts), data, row(event, button('Fire', send, 'main'))]
}
