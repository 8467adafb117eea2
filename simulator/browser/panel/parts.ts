import { parseJson } from '../../../src/utils/records'
import { button, el, type Child } from '../dom'
import { planNextStart, type NextStart } from '../nextStart'

export const row = (...children: Child[]) => el('div', { className: 'row' }, ...children)

export const group = (title: string, ...children: Child[]) => el('section', {}, el('h2', {}, title), ...children)

export const note = (text: string) => el('p', { className: 'note' }, text)

/** A line of a list: a name, a word about it and perhaps a button. */
export const line = (name: string, about: string, action?: HTMLElement) =>
  el('div', { className: 'line' }, el('div', {}, el('b', {}, name), el('span', { title: about }, about)), action)

export const options = (names: string[]) => names.map((name) => el('option', { value: name }, name))

/** A text field that suggests names. */
export function picker(label: string, names: () => string[]) {
  const list = el('datalist', { id: `names-${label}` })
  const input = el('input', { ariaLabel: label, placeholder: label, spellcheck: false, autocomplete: 'off' })
  input.setAttribute('list', list.id)
  input.onfocus = () => list.replaceChildren(...options(names()))
  return { input, list }
}

/** Buttons of which one is pressed. */
export function segments(labels: string[], pressed: string, onChange: (label: string) => void) {
  const show = (label: string) => buttons.forEach((one) => (one.ariaPressed = String(one.textContent === label)))
  const buttons = labels.map((label) =>
    button(label, () => {
      show(label)
      onChange(label)
    }),
  )
  show(pressed)
  return el('div', { className: 'segments' }, ...buttons)
}

type Field = HTMLInputElement | HTMLTextAreaElement

/** Passes `isRight` on; when it is false, the complaint shows at the field. */
export function accepts(field: Field, isRight: boolean, complaint: string) {
  field.setCustomValidity(isRight ? '' : complaint)
  field.oninput = () => field.setCustomValidity('')
  return field.reportValidity()
}

/** Hands on what a field holds as JSON (undefined when it is empty), or says at the field that it is none. */
export function withJson(field: Field, use: (data: unknown) => void) {
  const data = parseJson(field.value)
  if (accepts(field, data !== undefined || !field.value.trim(), 'This is not JSON.')) use(data)
}

/** Starts the app again. The outcomes chosen so far hold on, so that they can be tried on the start itself. */
export function restart({ phone, location }: Window, plan: NextStart = {}) {
  planNextStart({ os: phone.os, outcomes: plan.erase === 'phone' ? [] : phone.planned(), ...plan })
  location.reload()
}
