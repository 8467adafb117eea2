import { Fragment } from 'react'
import { StyleSheet, View } from 'react-native'
import type { LoggedRequest } from '../../../api/networkLog'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { readable } from '../networkLogRules'
import { CodePanel } from './CodePanel'
import { RequestSummary } from './RequestRow'

export function RequestDetails({ entry }: { entry: LoggedRequest }) {
  const { request, response } = entry
  const parts = {
    'Request headers': request.headers,
    'Request body': request.body,
    'Response headers': response?.headers,
    'Response body': response?.body,
  }
  return (
    <View style={styles.details}>
      <RequestSummary entry={entry} />
      {Object.entries(parts).map(([title, part]) => (
        <Fragment key={title}>
          <CustomText role="heading" style={styles.title}>
            {title}
          </CustomText>
          <CodePanel>{readable(part)}</CodePanel>
        </Fragment>
      ))}
    </View>
  )
}

const { SPACER_2, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  details: { gap: SPACER_2, paddingHorizontal: SPACER_5, paddingBottom: SPACER_5 },
  title: { ...theme.textStyles.BODY_MD_STRONG, marginTop: SPACER_2, color: theme.ZUVI_BLACK },
})
