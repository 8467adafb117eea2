import type { Choice, OutsideScreen } from '../Phone'
import { addStyles, button, el } from './dom'
import { OUTSIDE_STYLES } from './outsideStyles'

type End = (choice?: Choice) => void

let hasStyles = false
let lastDialog: Promise<unknown> = Promise.resolve()

/** Shows an outside screen over the app and waits for a press. Dialogs are queued, as on a real phone. */
export function showOutsideScreen(screen: OutsideScreen): Promise<Choice> {
  if (!screen.isDialog) return draw(screen)
  const choice = lastDialog.then(() => draw(screen))
  lastDialog = choice
  return choice
}

const WAYS_OUT = ['Close', 'Cancel', 'Exit', 'Back to Zuvi']

/** Sends the back key to the topmost outside screen; false if there is none. Only a system dialog ignores it. */
export function backFromOutsideScreen(screen: Document) {
  const front = Array.from(screen.querySelectorAll('.outside')).at(-1)
  const buttons = Array.from(front?.querySelectorAll<HTMLElement>(':not(.dialog) > :is(nav, footer) button') ?? [])
  buttons.find(({ textContent }) => WAYS_OUT.includes(textContent))?.click()
  return !!front
}

function draw(screen: OutsideScreen) {
  if (!hasStyles) addStyles(OUTSIDE_STYLES)
  hasStyles = true

  return new Promise<Choice>((resolve) => {
    const end: End = (choice) => {
      frame.remove()
      if (choice) resolve(choice)
    }
    const frame = el(
      'dialog',
      {
        className: `outside ${screen.page ? 'page' : screen.isDialog ? 'dialog' : 'sheet'}`,
        role: screen.isDialog ? 'alertdialog' : 'dialog',
        ariaLabel: screen.title,
        tabIndex: -1,
        // The Escape key would close it without an answer.
        onclose: () => frame.showModal(),
      },
      ...(screen.page ? webPage(screen, screen.page, end) : question(screen, end)),
    )
    screen.closer?.addEventListener('abort', () => end({ outcome: Object.keys(screen.outcomes)[0] }))
    document.body.appendChild(frame).showModal()
    frame.focus()
  })
}

function buttonsOf({ outcomes, destructive }: OutsideScreen, choose: (outcome: string) => void) {
  return Object.entries(outcomes).map(([outcome, label]) =>
    button(label, () => choose(outcome), destructive?.includes(outcome) ? 'destructive' : ''),
  )
}

function question(screen: OutsideScreen, end: End) {
  const { title, text, field, isDialog } = screen
  const input = field && el('input', { value: field.value })
  const switches = Object.entries(screen.switches ?? {}).map(([name, { label, on }]) => ({
    name,
    label,
    box: el('input', { type: 'checkbox', role: 'switch', checked: on }),
  }))
  const data = () =>
    screen.switches ? Object.fromEntries(switches.map(({ name, box }) => [name, box.checked])) : input?.value
  const offersNoAnswer = !isDialog && !screen.switches && !('silence' in screen.outcomes)

  return [
    el('header', {}, el('h2', {}, title), text && el('p', {}, text)),
    field && el('label', { className: 'field' }, field.label, input),
    ...switches.map(({ label, box }) => el('label', { className: 'switch' }, label, box)),
    el(
      'footer',
      {},
      ...buttonsOf(screen, (outcome) => end({ outcome, data: data() })),
      offersNoAnswer && button('Never answer', () => end(), 'quiet'),
    ),
  ]
}

function webPage(screen: OutsideScreen, { address, barColor = '' }: NonNullable<OutsideScreen['page']>, end: End) {
  const bar = el('nav', {}, ...buttonsOf(screen, (outcome) => end({ outcome })), el('span', {}, address))
  bar.style.background = barColor
  if (!address.startsWith(`${location.origin}/`)) {
    const link = el('a', { href: address, target: '_blank', rel: 'noreferrer' }, 'Open it in a new tab')
    return [bar, el('section', {}, el('p', {}, 'The simulated phone shows only pages of the local server.'), link)]
  }
  // Without "allow-same-origin" the page cannot reach the app's storage.
  const page = el('iframe', { src: address, title: 'Web page' })
  page.sandbox.add('allow-scripts', 'allow-forms')
  return [bar, page]
}
