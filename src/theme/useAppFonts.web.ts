/// <reference lib="dom.iterable" />
import { Asset } from 'expo-asset'
import { FONT_FILES } from './fontFiles'

type Face = keyof typeof FONT_FILES

// Else Chromium on Linux takes many emoji from a text font, in black and white.
const EMOJI = { source: 'local("Noto Color Emoji")', unicodeRange: 'U+200D, U+2300-2BFF, U+FE0F, U+1F000-1FAFF' }

function addFace(family: Face, file: Face, weight: string, style = 'normal') {
  const face = new FontFace(family, `url("${Asset.fromModule(FONT_FILES[file]).uri}")`, {
    weight,
    style,
    display: 'block',
  })
  document.fonts.add(face)
  document.fonts.add(new FontFace(family, EMOJI.source, { weight, style, unicodeRange: EMOJI.unicodeRange }))
  return face
}

// expo-font declares each face without a weight, which would leave "Garnett" at weight 500 regular.
const onEveryPage = [
  addFace('Garnett', 'Garnett', '400'),
  addFace('Garnett', 'Garnett-Medium', '500 700'),
  addFace('Garnett-Medium', 'Garnett-Medium', '100 900'),
]
addFace('Garnett', 'Garnett-RegularItalic', '400', 'italic')
addFace('Garnett', 'Garnett-MediumItalic', '500 700', 'italic')
addFace('Garnett-RegularItalic', 'Garnett-RegularItalic', '100 900')
addFace('Garnett-MediumItalic', 'Garnett-MediumItalic', '100 900')
addFace('Inter', 'Inter', '100 900')

// Else Chromium on Linux rounds the width of each letter, and small texts lose their spaces.
document.head.insertAdjacentHTML('beforeend', '<style>* { text-rendering: geometricPrecision }</style>')

void Promise.allSettled(onEveryPage.map((face) => face.load()))

/** A browser swaps each font in as it loads, and fetches rare ones only on demand, so rendering never waits. */
export function useAppFonts(): boolean {
  return true
}
