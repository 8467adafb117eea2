import type { ExampleAccount } from '../../../server/simulator'
import { button, el } from '../dom'
import { accepts, group, line, note, picker, restart, row, withJson } from './parts'

async function askServer<Answer>(path: string, body?: object): Promise<Answer> {
  const response = await fetch(`/simulator/${path}`, body && { method: 'POST', body: JSON.stringify(body) })
  if (!response.ok) throw new Error(`The local server answered ${response.status}`)
  return response.json()
}

function accounts(inside: Window) {
  const list = el('div')
  const trouble = note('')
  const complain = () => (trouble.textContent = 'The local server does not answer.')

  function offer({ name, about, brokenRetailers }: ExampleAccount) {
    const label = name[0].toUpperCase() + name.slice(1)
    const signIn = button('Sign in', () =>
      askServer<Record<string, string>>('signIn', { name }).then(
        (tokens) => restart(inside, { erase: 'app', tokens, brokenRetailers }),
        complain,
      ),
    )
    signIn.ariaLabel = `Sign in as ${label}`
    return line(label, about, signIn)
  }

  askServer<ExampleAccount[]>('accounts').then((all) => list.append(...all.map(offer)), complain)
  return group('Example accounts', list, trouble)
}

function pages({ app }: Window) {
  const { input: name, list } = picker('Page', () => [...app.routes()].sort())
  const parameters = el('input', { ariaLabel: 'Parameters', placeholder: '{ parameters }', spellcheck: false })
  function onsubmit(event: Event) {
    event.preventDefault()
    if (!accepts(name, app.routes().includes(name.value), 'No such page can be opened from where the app is now.'))
      return
    const hasWhatItNeeds = !!parameters.value.trim() || app.routes({ withoutParams: true }).includes(name.value)
    if (!accepts(parameters, hasWhatItNeeds, 'This page needs parameters: see src/navigation/stacks.')) return
    withJson(parameters, (params) => app.open(name.value, params as object | undefined))
  }
  return group(
    'Any page, by its route',
    el(
      'form',
      { onsubmit, noValidate: true },
      row(name, parameters, el('button', { className: 'main' }, 'Open')),
      list,
    ),
  )
}

export const goTab = (inside: Window) => [pages(inside), accounts(inside)]
