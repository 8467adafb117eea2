import { StyleSheet, View } from 'react-native'
import type { LoggedRequest } from '../../../api/networkLog'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { hasGoneWrong, statusOf } from '../networkLogRules'

export function RequestRow({ entry, onPress }: { entry: LoggedRequest; onPress: () => void }) {
  return (
    <Touchable onPress={onPress} style={styles.row}>
      <RequestSummary entry={entry} />
    </Touchable>
  )
}

export function RequestSummary({ entry }: { entry: LoggedRequest }) {
  const { request, startedAt, duration } = entry
  return (
    <View style={styles.summary}>
      <View style={styles.facts}>
        <CustomText style={styles.strong}>{request.method}</CustomText>
        <CustomText style={[styles.strong, hasGoneWrong(entry) ? styles.wrong : styles.fine]}>
          {statusOf(entry)}
        </CustomText>
        <CustomText style={styles.timing}>
          {duration !== undefined && `${duration} ms · `}
          {new Date(startedAt).toLocaleTimeString()}
        </CustomText>
      </View>
      <CustomText style={styles.address}>{request.url}</CustomText>
    </View>
  )
}

const { SPACER_1, SPACER_2, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  row: { padding: SPACER_3, borderBottomWidth: 1, borderBottomColor: theme.colors.BG_SUBTLE_ALT },
  summary: { gap: SPACER_1 },
  facts: { flexDirection: 'row', alignItems: 'center', gap: SPACER_2 },
  strong: { ...theme.textStyles.BODY_MD_STRONG, color: theme.ZUVI_BLACK },
  fine: { color: theme.colors.TEXT_BRAND },
  wrong: { color: theme.colors.TEXT_DANGER },
  timing: { ...theme.textStyles.BODY_SM, marginLeft: 'auto', color: theme.colors.TEXT_SECONDARY },
  address: { ...theme.textStyles.BODY_SM, color: theme.ZUVI_BLACK },
})
