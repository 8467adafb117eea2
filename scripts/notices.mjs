import { readdirSync, readFileSync, writeFileSync } from 'node:fs'

const FILE = 'src/navigation/sidebar/notices.gen.ts'
const DEPENDENCIES = Object.keys(JSON.parse(readFileSync('package.json', 'utf8')).dependencies)

/** Where a licence's terms begin. Only the title and the copyright before them differ between libraries. */
const TERMS = /Permission (is hereby granted|to use, copy)|Redistribution and use|This Font Software|Apache License\s/

const inOneLine = (text) => text.replace(/\s+/g, ' ').trim()

function readLicence(path) {
  const text = readFileSync(path, 'utf8')
  const start = text.search(TERMS)
  if (start < 0) throw new Error(`scripts/notices.mjs does not know the licence ${path}`)
  const copyright = text.slice(0, start).match(/(copyright|©).*/gi) ?? []
  return {
    copyright: copyright.map(inOneLine).join('\n'),
    terms: text
      .slice(start)
      .split(/\n\s*\n/)
      .map(inOneLine)
      .join('\n'),
  }
}

function licencesOf(folder) {
  const files = readdirSync(folder).filter((name) => /^licen[sc]e/i.test(name))
  if (files.length) return files.map((name) => readLicence(`${folder}/${name}`))
  const { license } = JSON.parse(readFileSync(`${folder}/package.json`, 'utf8'))
  if (license !== 'MIT') throw new Error(`${folder} has no licence file`)
  return [{ copyright: '', terms: readLicence('node_modules/react-native/LICENSE').terms }]
}

/** Paragraphs: who holds the copyright of which libraries, and after all that share their terms, the terms. */
function noticesOf(folders) {
  const holdersByTerms = new Map()
  for (const folder of folders) {
    for (const { copyright, terms } of licencesOf(folder)) {
      const holders = holdersByTerms.get(terms) ?? new Map()
      const names = holders.get(copyright) ?? new Set()
      holdersByTerms.set(terms, holders.set(copyright, names.add(folder.split('node_modules/').at(-1))))
    }
  }
  return [...holdersByTerms].flatMap(([terms, holders]) => [
    ...[...holders].map(([copyright, names]) => [[...names].join(', '), copyright].filter(Boolean).join('\n')),
    ...terms.split('\n').filter(Boolean),
  ])
}

/** Writes the notices of all libraries that ship. Returns whether they had changed. */
export function updateNotices(sources) {
  const bundled = [...sources].map((source) => source.match(/^\/?(.*node_modules\/(@[^/]+\/)?[^/]+)\//)?.[1])
  // Some dependencies have native code only.
  const folders = [...new Set([...bundled.filter(Boolean), ...DEPENDENCIES.map((name) => `node_modules/${name}`)])]
  const before = readFileSync(FILE, 'utf8')
  const after = `// Written by \`npm run bundle\`.
export const NOTICES: string[] = ${JSON.stringify(noticesOf(folders.sort()), null, 2)}
`
  writeFileSync(FILE, after)
  return after !== before
}
