import { StyleSheet, View } from 'react-native'
import { StatusBadge } from '../../../components/icons/StatusBadge'
import { Picture } from '../../../components/pictures/Picture'
import { useNow } from '../../../hooks/useNow'
import { useAppSelector } from '../../../store/hooks'
import { localDay } from '../../../utils/dates'
import { EXTENSION_HEADING, extensionRowOf } from '../extensionStatus'
import { ClassicBlock } from './ClassicBlock'
import { CLASSIC_ICON_SIZE, ClassicRow, Detail, grounds } from './ClassicRow'

export function ExtensionSection() {
  useNow(localDay)
  const row = extensionRowOf(useAppSelector((state) => state.linkedAccount.lastExtensionActiveDate))
  if (!row) return null
  const isActive = row.status === 'LINKED'
  const icon = (
    <View>
      <Picture name="squareLogo" size={CLASSIC_ICON_SIZE} />
      <StatusBadge status={isActive ? 'check' : 'error'} on={CLASSIC_ICON_SIZE} />
    </View>
  )
  return (
    <ClassicBlock {...EXTENSION_HEADING}>
      <ClassicRow title={row.title} icon={icon} style={[grounds[row.status], styles.tall]}>
        <Detail tone={isActive ? 'dimmed' : 'error'} text={row.detail} />
      </ClassicRow>
    </ClassicBlock>
  )
}

const styles = StyleSheet.create({ tall: { height: 90 } })
