import { useFonts } from 'expo-font'
import { FONT_FILES } from './fontFiles'

/** Whether text can be rendered. A font that fails to load falls back to the system font. */
export function useAppFonts(): boolean {
  const [isLoaded, error] = useFonts(FONT_FILES)
  return isLoaded || error !== null
}
