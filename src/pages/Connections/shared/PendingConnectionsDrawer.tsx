import { useEffect, useRef, useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { theme } from '../../../theme/theme'
import { PendingConnectionsDrawerContent } from '../components/PendingConnectionsDrawerContent'
import { drawerHeight } from '../drawerRules'
import { usePendingConnectionsDrawer } from './usePendingConnectionsDrawer'

/** The sheet that lists the broken links, above every page. */
export function PendingConnectionsDrawer() {
  const { errors, isOpen, closeDrawer, endErrorSession } = usePendingConnectionsDrawer()
  const windowHeight = useWindowDimensions().height
  const sheet = useRef<SheetHandle>(null)
  useEffect(() => (isOpen ? sheet.current?.open() : sheet.current?.close()), [isOpen])

  // It keeps its cards and its height while it slides away.
  const [shown, setShown] = useState(errors)
  if (isOpen && shown !== errors) setShown(errors)

  return (
    <Sheet
      ref={sheet}
      label="Pending connections"
      height={drawerHeight(shown.length, windowHeight)}
      radius={20}
      backgroundColor={theme.PRIMARY_BACKGROUND_COLOR}
      showsGrip={false}
      scroll={false}
      onCrossPress={endErrorSession}
      onClosed={closeDrawer}
    >
      <PendingConnectionsDrawerContent errors={shown} />
    </Sheet>
  )
}
