import { StyleSheet, View } from 'react-native'
import type { CashoutMethod } from '../../../api/records/cashout'
import { CardButton } from '../../../components/cards/CardButton'
import { Group } from '../../../components/layout/Group'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { PAYOUT_METHODS } from './payoutMethods'

type Props = { method: CashoutMethod; details?: string; buttonText: string; onPress: (method: CashoutMethod) => void }

/** A payout method with its button: a `group` named after the method. */
export function MethodRow({ method, details, buttonText, onPress }: Props) {
  const { name, picture } = PAYOUT_METHODS[method]
  return (
    <Group aria-label={name} style={styles.row}>
      <Picture name={picture} size={48} />
      <View style={styles.words}>
        <CustomText style={styles.name}>{name}</CustomText>
        {!!details && <CustomText style={styles.details}>{details}</CustomText>}
      </View>
      <CardButton title={buttonText} onPress={() => onPress(method)} />
    </Group>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: semanticSpacing.SPACER_3 },
  words: { flex: 1 },
  name: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  details: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY },
})
