import { StyleSheet, View } from 'react-native'
import chatgpt from '../../../assets/ChatGPT/ChatGPT.png'
import gmail from '../../../assets/EmailLinking/Gmail.png'
import health from '../../../assets/Health/AppleHealthIconStripped.png'
import location from '../../../assets/MoreEarnings/LocationTile.png'
import { RETAILER_LOGOS } from '../../../components/pictures/retailerLogos'
import { ConnectionErrorIndicator } from '../../Connections/shared/ConnectionErrorIndicator'
import {
  institutionLogoOf,
  type ConnectionError,
  type ConnectionErrorSummary,
} from '../../Connections/shared/connectionErrors'
import { LinkIcon } from '../../Connections/shared/LinkIcon'
import { useErrorWording } from '../../Connections/shared/useErrorWording'
import { consolidatedTitle, fanOf } from './errorCardRules'
import { SharedErrorCardRenderer } from './SharedErrorCardRenderer'

const ICONS = { location, health, gmail, chatgpt }

function iconOf(error: ConnectionError) {
  if (error.type === 'retailer') return RETAILER_LOGOS[error.retailerId]
  return error.type === 'plaid' ? institutionLogoOf(error.plaidLink) : ICONS[error.type]
}

type Props = { errors: ConnectionError[]; errorSummary: ConnectionErrorSummary }

/** All broken links on one card, with a fan of their kinds. */
export function ConsolidatedConnectionErrorCard({ errors, errorSummary: { errorTypes } }: Props) {
  const wording = useErrorWording()
  const fan = fanOf(errors, errorTypes)
  return (
    <SharedErrorCardRenderer
      title={consolidatedTitle(errors, errorTypes)}
      description={errorTypes.length === 1 ? wording.one : wording.several}
      rightIconElement={fan.map(({ error, degrees, shift }, index) => (
        <View key={error.id} style={[styles.leaf, { transform: [{ rotate: `${degrees}deg` }, { translateX: shift }] }]}>
          <LinkIcon icon={iconOf(error)} size={30} />
          {index === fan.length - 1 && <ConnectionErrorIndicator styleOverride={styles.dot} />}
        </View>
      ))}
    />
  )
}

const styles = StyleSheet.create({
  leaf: { position: 'absolute', right: 10, padding: 1 },
  dot: { right: 0, bottom: 0 },
})
