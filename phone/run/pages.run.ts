import { afterAll, expect, test } from '@jest/globals'
import type { NavigationState, PartialState } from '@react-navigation/native'
import { act, screen } from '@testing-library/react-native/pure'
import { Platform, StyleSheet, type TextProps } from 'react-native'
import type { ExampleName } from '../../server/accounts'
import { openPlace } from '../../src/navigation/openPlace'
import { isPage, nestedParams, placesIn, type Place } from '../../src/navigation/places'
import { selectRootRoutes } from '../../src/navigation/rootStacks'
import { theme } from '../../src/theme/theme'
import { pause } from '../../src/utils/time'
import { exampleParams, VARIANTS } from './exampleParams'
import { app, runOnPhone, server, signIn, takeProblems } from './phone'

const WANTED = new RegExp(`^(${process.env.PHONE_ROUTES || '.*'})$`)

let mounted = 0
runOnPhone()
afterAll(() => {
  if (!mounted) throw new Error(`No route matches ${WANTED}`)
})

/** React Native translates `aria-label` in these only. */
const READS_ARIA_LABEL = ['View', 'Text', 'TextInput', 'Image']

type Props = TextProps & {
  automaticOffset?: boolean
  enabled?: boolean
  onClick?: () => void
  originWhitelist?: string[]
}
type Rendered = string | { type: string; props: Props; children: Rendered[] | null }

/** What a browser shows as intended and a phone does not. */
function textProblems(node: Rendered, isInText = false): string[] {
  if (typeof node === 'string') return isInText ? [] : [`"${node}" is outside a CustomText`]
  const { fontFamily, fontWeight } = (node.type === 'Text' && StyleSheet.flatten(node.props.style)) || {}
  const isWeightLost = fontFamily === theme.FONT_FAMILY && (fontWeight === 'bold' || Number(fontWeight) >= 500)
  const isNameLost = node.props['aria-label'] && !READS_ARIA_LABEL.includes(node.type)
  return [
    ...(isNameLost ? [`${node.type} drops its aria-label: use accessibilityLabel`] : []),
    ...(isWeightLost ? [`fontWeight ${fontWeight} selects no face: use FONT_FAMILY_MEDIUM`] : []),
    ...(node.children ?? []).flatMap((child) => textProblems(child, /Text|TSpan/.test(node.type))),
  ]
}

const holdsText = (node: Rendered): boolean =>
  typeof node === 'string' || (!node.props.accessible && !!node.children?.some(holdsText))

/** Whether a name replaces texts in it when TalkBack reads the whole as one. */
const holdsNamedTexts = (node: Rendered): boolean =>
  typeof node !== 'string' &&
  !node.props.accessible &&
  ((!!node.props['aria-label'] && holdsText(node)) || !!node.children?.some(holdsNamedTexts))

/**
 * In a scroll view TalkBack stops only at the outermost of the views that are named, marked or pressable. It says their
 * name, or else the names and texts in them.
 */
function silencedTexts(node: Rendered, isInScrollView = false): string[] {
  if (typeof node === 'string' || node.type === 'Text') return []
  const { accessible, importantForAccessibility, role, testID, 'aria-label': name = testID, ...props } = node.props
  if (accessible || props['aria-hidden']) return []
  const isScrollView = node.type.endsWith('ScrollView')
  const isStop = isInScrollView && !isScrollView && importantForAccessibility !== 'no'
  const isNamed = name || role === 'list'
  const isSilent = isNamed ? holdsText(node) : !!props.onClick && holdsNamedTexts(node)
  const where = isNamed ? `the ${role} "${name}": use Group` : 'a Pressable: set importantForAccessibility="no"'
  return [
    ...(isStop && isSilent ? [`TalkBack skips the texts in ${where}`] : []),
    ...(node.children ?? []).flatMap((child) =>
      silencedTexts(child, node.type !== 'Modal' && (isInScrollView || isScrollView)),
    ),
  ]
}

/** Whether a web view lies in a view that shrinks for the keyboard. An iPhone's makes room for it by itself. */
function shrinksTwice(node: Rendered, shrinks = false): boolean {
  if (typeof node === 'string') return false
  const { originWhitelist, automaticOffset, enabled = true } = node.props
  if (originWhitelist) return shrinks
  return !!node.children?.some((child) => shrinksTwice(child, shrinks || (automaticOffset && enabled)))
}

/** The wanted pages of the current root stack, each name once. */
function wantedPages() {
  const pages = placesIn(selectRootRoutes(app.store.getState()))
    .filter(isPage)
    .filter(({ path }) => path.some((name) => WANTED.test(name)))
  return pages.filter((page) => page === pages.find(({ name }) => name === page.name))
}

/** Waits until the page sends no more requests, so that it has rendered their answers too. */
async function settle() {
  for (let round = 0, calls = -1; round < 10 && calls !== server.calls().length; round++) {
    calls = server.calls().length
    await act(() => pause(30))
  }
}

/** Replaces the previous page in one step where it can: a return to Home would refetch and rerender all of it. */
function show(page: Place, params: object | undefined, start: NavigationState) {
  const [name] = page.path
  if (start.routes.some((route) => route.name === name)) {
    act(() => app.nav.resetRoot(start))
    act(() => openPlace(page, params))
  } else {
    const routes = [...start.routes, { name, params: nestedParams(page.path, params) }]
    act(() => app.nav.resetRoot({ routes } as PartialState<NavigationState>))
  }
}

async function problemsOf(page: Place, params: object | undefined, start: NavigationState) {
  if (page.route.needsParams && !params) return ['It needs an entry in phone/run/exampleParams.ts']

  show(page, params, start)
  // Read at once, because a page may move on by itself.
  const opened = app.route()
  await settle()
  const tree = [screen.toJSON() ?? []].flat()
  return [
    ...(opened === page.name ? [] : [`${opened} opened in its place`]),
    ...new Set(tree.flatMap((node) => [...textProblems(node), ...silencedTexts(node)])),
    ...(Platform.OS === 'ios' && tree.some((node) => shrinksTwice(node)) ? ['Its Page needs holdsWebFrame'] : []),
    ...takeProblems(),
  ]
}

test.each<{ stack: string; user?: ExampleName; first?: string }>([
  { stack: 'launch' },
  { stack: 'main', user: 'ann' },
  { stack: 'onboarding', user: 'cleo', first: 'OnboardingNameEmail' },
  { stack: 'web-to-app onboarding', user: 'dev', first: 'OnboardingPushNotification' },
])('every page of the $stack stack mounts', async ({ user, first }) => {
  if (user) await signIn(user, first)
  const examples: Record<string, object | undefined> = exampleParams(server)
  const variants: Record<string, (object | undefined)[] | undefined> = VARIANTS
  const start = app.nav.getRootState()!
  const failures: Record<string, string[]> = {}

  for (const page of wantedPages()) {
    const problems: string[] = []
    for (const params of variants[page.name] ?? [examples[page.name]]) {
      problems.push(...(await problemsOf(page, params, start)))
    }
    if (problems.length) failures[page.name] = problems
    mounted++
  }
  await act(async () => app.nav.resetRoot(start))
  expect(failures).toEqual({})
})
