import regular from '@expo-google-fonts/instrument-sans/400Regular/InstrumentSans_400Regular.ttf'
import italic from '@expo-google-fonts/instrument-sans/400Regular_Italic/InstrumentSans_400Regular_Italic.ttf'
import medium from '@expo-google-fonts/instrument-sans/500Medium/InstrumentSans_500Medium.ttf'
import mediumItalic from '@expo-google-fonts/instrument-sans/500Medium_Italic/InstrumentSans_500Medium_Italic.ttf'
import inter from '@expo-google-fonts/inter/400Regular/Inter_400Regular.ttf'

/** Free fonts replace the brand's, under the names that the styles use. */
export const FONT_FILES = {
  Garnett: regular,
  'Garnett-Medium': medium,
  'Garnett-RegularItalic': italic,
  'Garnett-MediumItalic': mediumItalic,
  Inter: inter,
}
