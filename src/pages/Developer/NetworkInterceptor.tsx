import { useFocusEffect } from '@react-navigation/native'
import { useRef, useState, useSyncExternalStore } from 'react'
import { FlatList, StyleSheet, View } from 'react-native'
import { httpArchive } from '../../api/httpArchive'
import { networkLog } from '../../api/networkLog'
import { IconButton } from '../../components/buttons/IconButton'
import { Sheet, type SheetHandle } from '../../components/sheets/Sheet'
import { CustomText } from '../../components/text/CustomText'
import { useOnePress } from '../../hooks/useOnePress'
import { ShareSheet } from '../../native/ShareSheet'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'
import { showFlash } from '../../utils/flash'
import { DeveloperPage } from './components/DeveloperPage'
import { FilterChips } from './components/FilterChips'
import { PlainField } from './components/PlainField'
import { RequestDetails } from './components/RequestDetails'
import { RequestRow } from './components/RequestRow'
import { filterLog, METHODS, STATUS_GROUPS, type LogFilter } from './networkLogRules'

async function exportLog() {
  try {
    await ShareSheet.shareFile({
      name: 'zuvi.har',
      mimeType: 'application/json',
      text: httpArchive(networkLog.entries()),
    })
  } catch {
    showFlash({ message: 'The log was not shared.' })
  }
}

export function NetworkInterceptor() {
  const press = useOnePress()
  const entries = useSyncExternalStore(networkLog.subscribe, networkLog.entries)
  const isPaused = useSyncExternalStore(networkLog.subscribe, networkLog.isPaused)
  const [filter, setFilter] = useState<LogFilter>({ search: '' })
  const [openedId, setOpenedId] = useState<number>()
  const details = useRef<SheetHandle>(null)
  useFocusEffect(networkLog.resume)

  const shown = filterLog(entries, filter)
  const opened = entries.find(({ id }) => id === openedId)

  function open(id: number) {
    setOpenedId(id)
    details.current?.open()
  }

  return (
    <DeveloperPage title="Network Interceptor" scroll={false}>
      <PlainField
        placeholder="Search by address"
        value={filter.search}
        onChangeText={(search) => setFilter({ ...filter, search })}
      />
      <FilterChips options={METHODS} value={filter.method} onChange={(method) => setFilter({ ...filter, method })} />
      <FilterChips
        options={STATUS_GROUPS}
        value={filter.status}
        onChange={(status) => setFilter({ ...filter, status })}
      />
      <View style={styles.log}>
        <View style={styles.tools}>
          <CustomText style={styles.count}>
            {shown.length} of {entries.length} requests{isPaused && ' · paused'}
          </CustomText>
          {isPaused ? (
            <IconButton name="play-outline" label="Resume" onPress={networkLog.resume} />
          ) : (
            <IconButton name="pause-outline" label="Pause" onPress={networkLog.pause} />
          )}
          <IconButton name="trash-outline" label="Clear" onPress={networkLog.clear} />
          <IconButton name="share-outline" label="Export" onPress={press(exportLog)} />
        </View>
        <FlatList
          data={shown}
          keyboardShouldPersistTaps="handled"
          renderItem={({ item }) => <RequestRow entry={item} onPress={() => open(item.id)} />}
        />
      </View>
      <Sheet ref={details} label="Request">
        {opened && <RequestDetails entry={opened} />}
      </Sheet>
    </DeveloperPage>
  )
}

const styles = StyleSheet.create({
  log: { flex: 1, overflow: 'hidden', borderRadius: theme.CONTAINER_BORDER_RADIUS, backgroundColor: 'white' },
  tools: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingLeft: semanticSpacing.SPACER_3,
    borderBottomWidth: 1,
    borderBottomColor: theme.colors.BG_SUBTLE,
  },
  count: { ...theme.textStyles.BODY_SM, flex: 1, color: theme.colors.TEXT_SECONDARY },
})
