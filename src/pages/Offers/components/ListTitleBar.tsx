import { useRoute } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { CloseButton } from '../../../components/buttons/CloseButton'
import { Disc } from '../../../components/pictures/Disc'
import { CustomText } from '../../../components/text/CustomText'
import { toFirst, useStack } from '../../../hooks/navigation'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { theme } from '../../../theme/theme'

/** The top row of the list, streak and partner pages. Its cross leads to Home, not to the page before. */
export function ListTitleBar({ picture, title }: { picture: 'bolt' | 'joypad'; title: string }) {
  const stack = useStack()
  const press = useTrackedPress()
  // The Gaming tab's page is itself the first of its stack.
  const isTab = useRoute().name === 'Gaming'
  const close = () => (isTab ? stack.navigate('Home') : toFirst(stack))

  return (
    <View style={styles.bar}>
      <Disc name={picture} size={40} />
      <CustomText role="heading" numberOfLines={1} style={styles.title}>
        {title}
      </CustomText>
      <CloseButton size={28} onPress={press('[NativeOffers] Close Native Offers List page', close)} />
    </View>
  )
}

const styles = StyleSheet.create({
  bar: { height: 60, flexDirection: 'row', alignItems: 'center', gap: 12, paddingLeft: 20, paddingRight: 10 },
  title: { ...theme.textStyles.HEADING_SM, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
