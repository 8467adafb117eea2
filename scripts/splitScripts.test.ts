/*
 * Runs `copiesPerScript` on a small import graph and checks which modules each script ends up
 * with. The graph is first turned into the shape of Metro's modules, and the copies are made once,
 * for both tests. `gathered` then follows the static links of those copies.
 */
import { expect, test } from 'vitest'
import { copiesPerScript } from './splitScripts.cjs'

// "…" marks an `import()`.
const IMPORTS: Record<string, string[]> = {
  entry: ['store', '…screens', '…panel'],
  screens: ['store', 'react', '…signIn', '…signedIn', '…gallery'],
  signedIn: ['react', 'sheet', 'field', '…cashout', '…profile'],
  panel: ['store', 'react'],
  signIn: ['field'],
  cashout: ['sheet', 'field', 'amount'],
  profile: ['amount'],
  gallery: ['sheet'],
  sheet: ['react'],
  field: ['react'],
  amount: ['store'],
  react: [],
  store: [],
}

/**
 * The mark becomes the `asyncType`, which is all that tells an `import()` from a static import.
 */
const linkTo = (name: string) => ({
  absolutePath: name.replace('…', ''),
  data: { data: { asyncType: name.startsWith('…') ? 'async' : null } },
})
const modules = Object.entries(IMPORTS).map(([path, names]) => {
  return [path, { path, dependencies: new Map(names.map((name) => [name, linkTo(name)])) }] as const
})
const copies = copiesPerScript(new Map(modules), 'entry', [
  { file: 'screens', dependents: [] },
  { file: 'signedIn', dependents: ['gallery'] },
])

/** The modules that Expo puts into a script: those reachable through static imports. */
function gathered(script: string) {
  const found = new Set([copies.get(script)])
  // A set also visits what is added during the loop, so this reaches indirect imports too.
  for (const module of found) {
    for (const { absolutePath, data } of module.dependencies.values()) {
      // A link may lead to a key without a copy. In "cashout", the link to "sheet" has such a key,
      // because "signedIn" has already loaded the sheet.
      if (!data.data.asyncType && copies.has(absolutePath)) found.add(copies.get(absolutePath))
    }
  }
  return [...found]
}

test.each([
  ['entry', ['entry', 'store']],
  ['screens', ['screens', 'react']],
  ['signedIn', ['signedIn', 'sheet', 'field']],
  ['cashout', ['cashout', 'amount']],
  ['profile', ['profile', 'amount']],
  ['gallery', ['gallery']],
  // These two can be opened before a trunk that holds what they need.
  ['signIn', ['signIn', 'field']],
  ['panel', ['panel', 'react']],
])('the script "%s" holds all that it needs, and nothing that came before it', (script, files) => {
  // A copy keeps its module's `path`, so the names here are plain ones, in the order in which they
  // are found.
  expect(gathered(script).map(({ path }) => path)).toEqual(files)
})

test('no two scripts hold the same copy, which Expo would move into the start', () => {
  const all = ['entry', 'screens', 'signedIn', 'cashout', 'profile', 'gallery', 'signIn', 'panel'].flatMap(gathered)
  // Compares objects, not paths: "screens" and "panel" both hold "react", but as two copies.
  expect(new Set(all).size).toBe(all.length)
})
