import { StyleSheet, View } from 'react-native'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { RETAILER_NAME } from '../../../utils/retailers/retailers'
import { useErrorWording } from '../../Connections/shared/useErrorWording'
import { MOST_ICONS } from './errorCardRules'
import { SharedErrorCardRenderer } from './SharedErrorCardRenderer'

/** Several broken retailers on one card. */
export function ConsolidatedRetailerErrorCard({ retailerIds }: { retailerIds: readonly string[] }) {
  const wording = useErrorWording()
  const count = retailerIds.length
  if (count === 0) return null

  return (
    <SharedErrorCardRenderer
      title={count === 1 ? RETAILER_NAME[retailerIds[0]] : `${count} connection issues`}
      description={count === 1 ? wording.one : wording.several}
      rightIconElement={
        <View style={styles.row}>
          {retailerIds.slice(0, MOST_ICONS).map((retailer, index) => (
            <View key={retailer} style={[styles.disc, { zIndex: MOST_ICONS - index }]}>
              <RetailerLogo retailer={retailer} size={28} />
            </View>
          ))}
          {count > MOST_ICONS && (
            <View style={[styles.disc, styles.chip]}>
              <CustomText style={styles.chipText}>+{count - MOST_ICONS}</CustomText>
            </View>
          )}
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  disc: {
    width: 32,
    height: 32,
    marginLeft: -8,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 16,
    borderWidth: 2,
    borderColor: 'white',
    backgroundColor: 'white',
  },
  chip: { backgroundColor: theme.LIGHT_GREY },
  chipText: { ...theme.textStyles.BODY_XS_STRONG, color: theme.DARK_GREY },
})
