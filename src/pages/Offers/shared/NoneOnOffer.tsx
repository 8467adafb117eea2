import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { useOnePress } from '../../../hooks/useOnePress'
import { NoOffers } from '../components/NoOffers'

type Props = { title: string; color?: string; onLeave: () => void }

/** In place of a whole list of offers, with the way back to Home. */
export function NoneOnOffer({ title, color, onLeave }: Props) {
  const press = useOnePress()
  return (
    <View style={styles.column}>
      <NoOffers title={title} message="There are more ways to earn on Home." color={color} />
      <FormButton isPrimary title="Back to Home" onPress={press(onLeave)} />
    </View>
  )
}

const styles = StyleSheet.create({ column: { flexGrow: 1, justifyContent: 'center' } })
