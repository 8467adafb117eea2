// Writes the table of emoji by short name. It is committed, so this runs only to update it:
//   npm install --no-save emoji-datasource@16.0.0 && node scripts/emoji.mjs
import { readFileSync, writeFileSync } from 'node:fs'

const source = JSON.parse(readFileSync('node_modules/emoji-datasource/emoji.json', 'utf8'))
const characterOf = (unified) => String.fromCodePoint(...unified.split('-').map((hex) => parseInt(hex, 16)))
const pairs = source.flatMap(({ short_names, unified }) => short_names.map((name) => [name, characterOf(unified)]))

writeFileSync(
  'src/components/icons/emoji.gen.ts',
  `// Written by scripts/emoji.mjs from emoji-datasource.
export const EMOJI = new Map<string, string>(JSON.parse('${JSON.stringify(pairs)}'))
`,
)
