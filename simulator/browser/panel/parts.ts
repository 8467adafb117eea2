import { parseJson } from '../../../src/utils/records'
import { button, el, type Child } from '../dom'
import { planNextStart, type NextStart } from '../nextStart'

export const row = (...children: Child[]) => el('div', { className: 'row' }, ...children)

export const group = (title: string, ...children: Child[]) => el('section', {}, el('h2', {}, title), ...children)

export const note = (text: string) => el('p', { className: 'note' }, text)

/** A list row: a name, a short note and an optional button. */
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

/** A segmented control. */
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

/** Returns `isRight`; when it is false, the field shows the error message. */
export function accepts(field: Field, isRight: boolean, complaint: string) {
  field.setCustomValidity(isRight ? '' : complaint)
  field.oninput = () => field.setCustomValidity('')
  return field.reportValidity()
}

/** Parses a field as JSON (undefined when empty) and passes the value on, or shows an error at the field. */
export function withJson(field: Field, use: (data: unknown) => void) {
  const data = parseJson(field.value)
  if (accepts(field, data !== undefined || !field.value.trim(), 'This is not JSON.')) use(data)
}

/** Restarts the app. The chosen outcomes are kept, so that they can be tried on startup too. */
export function restart({ phone, location }: Window, plan: NextStart = {}) {
  planNextStart({ os: phone.os, outcomes: plan.erase === 'phone' ? [] : phone.planned(), ...plan })
  location.reload()
}
