/// <reference lib="dom.iterable" />
import { Asset } from 'expo-asset'
import { FONT_FILES } from './fontFiles'

type Face = keyof typeof FONT_FILES

function addFace(family: Face, file: Face, weight: string, style = 'normal') {
  const face = new FontFace(family, `url("${Asset.fromModule(FONT_FILES[file]).uri}")`, {
    weight,
    style,
    display: 'block',
  })
  document.fonts.add(face)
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

void Promise.allSettled(onEveryPage.map((face) => face.load()))

/** A browser swaps each font in as it loads, and fetches rare ones only on demand, so rendering never waits. */
export function useAppFonts(): boolean {
  return true
}
