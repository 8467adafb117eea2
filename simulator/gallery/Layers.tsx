import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../src/components/buttons/FormButton'
import { SuccessPage } from '../../src/components/layout/SuccessPage'
import { Sheet, type SheetHandle } from '../../src/components/sheets/Sheet'
import { CustomText } from '../../src/components/text/CustomText'
import { WebFrame } from '../../src/components/web/WebFrame'
import { theme } from '../../src/theme/theme'
import { showFlash } from '../../src/utils/flash'
import { say } from './say'
import { Shelf } from './Shelf'

const PAGE = { html: `<button onclick="ReactNativeWebView.postMessage('Hello from the page')">Post a message</button>` }

export function Layers() {
  const fitted = useRef<SheetHandle>(null)
  const fixed = useRef<SheetHandle>(null)
  const [plays, setPlays] = useState(0)
  return (
    <>
      <Shelf title="Sheet, showFlash">
        <FormButton title="Open a sheet" onPress={() => fitted.current?.open()} />
        <FormButton title="Open a tall sheet" onPress={() => fixed.current?.open()} />
        <FormButton
          title="Flash an error"
          onPress={() => showFlash({ message: 'That did not work.', type: 'danger' })}
        />
      </Shelf>
      <Sheet ref={fitted} label="Fitted sheet" onClosed={say('Sheet closed')}>
        <SheetContent
          text="As high as its content. Drag its top down, or tap outside."
          onDone={() => fitted.current?.close()}
        />
      </Sheet>
      <Sheet ref={fixed} label="Tall sheet" header="none" height={680} drag="none" closeOnBackdrop={false}>
        <SheetContent
          text="680 high where the phone has room. Only its button closes it."
          onDone={() => fixed.current?.close()}
        />
      </Sheet>
      <Shelf title="WebFrame">
        <View style={styles.web}>
          <WebFrame label="Example page" source={PAGE} onMessage={(message) => showFlash({ message })} />
        </View>
      </Shelf>
      <Shelf title="SuccessPage, Celebration">
        <View style={styles.page}>
          <SuccessPage
            key={plays}
            message="Your points are on their way."
            footer={<FormButton isPrimary title="Once more" onPress={() => setPlays(plays + 1)} />}
          />
        </View>
      </Shelf>
    </>
  )
}

function SheetContent({ text, onDone }: { text: string; onDone: () => void }) {
  return (
    <View style={styles.sheet}>
      <CustomText style={theme.textStyles.BODY_LG}>{text}</CustomText>
      <FormButton isPrimary title="Got it" onPress={onDone} />
    </View>
  )
}

const styles = StyleSheet.create({
  sheet: { flexGrow: 1, justifyContent: 'space-between', gap: 20, padding: 20 },
  web: { height: 60 },
  page: { height: 480, borderRadius: theme.CONTAINER_BORDER_RADIUS, overflow: 'hidden' },
})
