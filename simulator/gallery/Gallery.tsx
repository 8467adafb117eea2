import { BottomSheetModalProvider } from '@gorhom/bottom-sheet'
import { ScrollView } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { FlashHost } from '../../src/components/feedback/FlashHost'
import { Refresh } from '../../src/components/feedback/Refresh'
import { Page } from '../../src/components/layout/Page'
import { TitleBar } from '../../src/components/layout/TitleBar'
import { TextLogo } from '../../src/components/pictures/TextLogo'
import { useAppFonts } from '../../src/theme/useAppFonts'
import { Cards } from './Cards'
import { Controls } from './Controls'
import { Layers } from './Layers'
import { Lists } from './Lists'
import { Pictures } from './Pictures'
import { say } from './say'
import { Tokens } from './Tokens'

/** Every UI component, image and theme token, under its name in the code. */
export function Gallery() {
  useAppFonts()
  return (
    <GestureHandlerRootView>
      <SafeAreaProvider>
        <BottomSheetModalProvider>
          <Page header={<TitleBar title={<TextLogo />} />} scroll={false} contentStyle={{ padding: 0 }}>
            <ScrollView
              contentContainerStyle={{ padding: 20 }}
              refreshControl={<Refresh refreshing={false} onRefresh={say('Refresh pulled')} />}
            >
              <Controls />
              <Cards />
              <Lists />
              <Layers />
              <Pictures />
              <Tokens />
            </ScrollView>
          </Page>
        </BottomSheetModalProvider>
        <FlashHost />
      </SafeAreaProvider>
    </GestureHandlerRootView>
  )
}
