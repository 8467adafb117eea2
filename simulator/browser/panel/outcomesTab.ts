import { parseJson } from '../../../src/utils/records'
import { COMMON_OUTCOMES, LATE_ANSWERS } from '../../standIn'
import { button, el } from '../dom'
import { accepts, group, line, note, picker, row } from './parts'

/** Chooses how a call to the phone or to a partner ends. */
export function outcomesTab({ phone }: Window) {
  const known = () => new Map(phone.modules.flatMap((module) => Object.entries(module.calls())))
  const call = picker('Call', () => [...known().keys()].sort())
  const outcome = picker('Outcome', () => [...new Set([...(known().get(call.input.value) ?? []), ...COMMON_OUTCOMES])])
  const data = el('input', {
    ariaLabel: 'Data of the outcome',
    placeholder: 'Data, if it takes any',
    spellcheck: false,
  })
  outcome.input.required = true

  function choose(when: 'next' | 'always') {
    const name = call.input.value.trim()
    if (!accepts(call.input, known().has(name), 'Choose a call from the list.') || !outcome.input.reportValidity())
      return
    phone[when](name, outcome.input.value.trim(), parseJson(data.value) ?? (data.value || undefined))
  }

  const chosen = el('div')
  function showChosen() {
    const lines = phone.planned().map(([when, name, outcome]) =>
      line(
        name,
        `${when}: ${outcome}`,
        button('Undo', () => phone.unplan(name)),
      ),
    )
    chosen.replaceChildren(
      ...(lines.length ? lines : [note('Nothing: each call ends in its usual way, or asks on the phone.')]),
    )
  }
  phone.listen('Phone.planned', showChosen)
  showChosen()

  return [
    row(call.input, call.list),
    row(outcome.input, outcome.list, data),
    row(
      button('For the next call', () => choose('next')),
      button('For all calls', () => choose('always')),
    ),
    group('Chosen', chosen),
    row(button('Send the late answers', () => phone.emit(LATE_ANSWERS))),
    note('A call that ends "late" answers when you press this.'),
  ]
}
