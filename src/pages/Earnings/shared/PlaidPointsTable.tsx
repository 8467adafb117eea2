import { StyleSheet, View } from 'react-native'
import { SPEND_BANDS } from '../../../api/records/pointsSystem'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { CustomText } from '../../../components/text/CustomText'
import { useToggle } from '../../../hooks/useToggle'
import { useAppSelector } from '../../../store/hooks'
import { arePointsKnown } from '../../../store/pointsSystem/pointsSystemRules'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { PointsTable } from '../components/PointsTable'

const HEADER = ['Purchase\nAmount', 'Default', 'Qualifying\nStores*']

const BAND_LABELS = { '< $10': '$0 – 10', '$10-50': '$10 – 50', '$50-100': '$50 – 100', '$100+': '$100+' }

const QUALIFYING_STORES = {
  amazon: 'Amazon',
  walmart: 'Walmart',
  target: 'Target',
  starbucks: 'Starbucks',
  kroger: 'Kroger',
  cvs: 'CVS',
  walgreens: 'Walgreens',
  publix: 'Publix',
  costco: 'Costco',
  door_dash: 'DoorDash',
  heb: 'H-E-B',
  lowes: 'Lowes',
  dominos_pizza: 'Dominos',
  instacart: 'Instacart',
  shein: 'Shein',
}

/** What a purchase with a linked card earns, by its amount. */
export function PlaidPointsTable() {
  const map = useAppSelector((state) => state.pointsSystem.pointsSystemMap)
  const isKnown = useAppSelector(arePointsKnown)
  const pts = (points = 0) => (isKnown ? `${points} PTS` : '–')
  const [showsStores, toggleStores] = useToggle(false)
  const rows = SPEND_BANDS.map((band) => [
    BAND_LABELS[band],
    pts(map.transaction[band]),
    pts(map.linked_account_transaction?.[band]),
  ])

  return (
    <PointsTable header={HEADER} rows={rows}>
      <Touchable aria-expanded={showsStores} onPress={toggleStores} style={styles.toggle}>
        <Icon
          name={showsStores ? 'chevron-up-outline' : 'chevron-down-outline'}
          size={16}
          color={theme.colors.ICON_BRAND}
        />
        <CustomText style={styles.toggleText}>{showsStores ? 'Hide' : 'Show'} Qualifying Stores*</CustomText>
      </Touchable>
      {showsStores && (
        <View style={styles.grid}>
          {Object.entries(QUALIFYING_STORES).map(([retailer, name]) => (
            <View key={retailer} style={styles.store}>
              <RetailerLogo retailer={retailer} size={36} />
              <CustomText style={styles.name}>{name}</CustomText>
            </View>
          ))}
        </View>
      )}
    </PointsTable>
  )
}

const { SPACER_1, SPACER_3 } = semanticSpacing

const styles = StyleSheet.create({
  toggle: { height: 44, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACER_1 },
  toggleText: { ...theme.textStyles.BODY_SM_STRONG, color: theme.colors.TEXT_BRAND },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between' },
  store: { width: '18%', alignItems: 'center', gap: SPACER_1, marginBottom: SPACER_3 },
  name: { ...theme.textStyles.BODY_XS, color: theme.colors.TEXT_SECONDARY },
})
