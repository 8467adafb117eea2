import { StyleSheet } from 'react-native'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { cardStyles } from './cardStyles'

/** `isOn` is missing while it is not known. */
type Props = { title: string; isOn: boolean | undefined; onColor?: string; onPress: () => void }

/** Leads to another control centre, and says whether anything there is switched on. */
export function StatusRow({ title, isOn, onColor, onPress }: Props) {
  const status = isOn === undefined ? undefined : isOn ? 'On' : 'Off'
  return (
    <Touchable
      aria-label={status ? `${title}: ${status}` : title}
      onPress={() => onPress()}
      style={[cardStyles.card, cardStyles.row, styles.row]}
    >
      <CustomText style={[cardStyles.heading, cardStyles.fill]}>{title}</CustomText>
      <CustomText style={[styles.status, isOn && !!onColor && { color: onColor }]}>{status}</CustomText>
      <Icon name="chevron-forward" size={18} />
    </Touchable>
  )
}

const styles = StyleSheet.create({
  row: { minHeight: 60 },
  status: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_PRIMARY },
})
