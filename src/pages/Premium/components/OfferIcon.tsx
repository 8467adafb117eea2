import { StyleSheet } from 'react-native'
import type { IconSet } from '../../../api/records/pictures'
import { getImageUrlForDevice } from '../../../components/pictures/imageForDevice'
import { RemoteImage } from '../../../components/pictures/RemoteImage'

export function OfferIcon({ icon }: { icon: IconSet }) {
  return (
    <RemoteImage uri={getImageUrlForDevice(icon)} width={139} height={139} contentFit="contain" style={styles.icon} />
  )
}

const styles = StyleSheet.create({ icon: { alignSelf: 'center', backgroundColor: 'transparent' } })
