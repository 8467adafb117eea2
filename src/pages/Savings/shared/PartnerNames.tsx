import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { savingsStyles } from './savingsStyles'

/** Partners appear by name, in place of their logo. */
export function PartnerName({ name }: { name: string }) {
  return <CustomText style={styles.name}>{name}</CustomText>
}

export function SupportedProviders({ title, names }: { title: string; names: readonly string[] }) {
  return (
    <View style={savingsStyles.card}>
      <CustomText style={[savingsStyles.overline, savingsStyles.centred]}>{title}</CustomText>
      <View style={styles.names}>
        {names.map((name) => (
          <PartnerName key={name} name={name} />
        ))}
      </View>
    </View>
  )
}

const { SPACER_1, SPACER_2, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  name: {
    ...theme.textStyles.BODY_LG_STRONG,
    paddingVertical: SPACER_1,
    color: theme.colors.TEXT_SECONDARY,
    textAlign: 'center',
  },
  names: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', columnGap: SPACER_6, marginTop: SPACER_2 },
})
