import { useFonts } from 'expo-font'
import { FONT_FILES } from './fontFiles'

/** Whether text may be drawn. A font that cannot be loaded leaves the system's in its place. */
export function useAppFonts(): boolean {
  const [isLoaded, error] = useFonts(FONT_FILES)
  return isLoaded || error !== null
}
