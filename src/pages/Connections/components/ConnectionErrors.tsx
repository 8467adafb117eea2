import { StyleSheet, View } from 'react-native'
import chatGPT from '../../../assets/ChatGPT/ChatGPT.png'
import gmail from '../../../assets/EmailLinking/Gmail.png'
import locationTile from '../../../assets/MoreEarnings/LocationTile.png'
import { nav } from '../../../hooks/navigation'
import { CARD_GAP } from '../drawerRules'
import type { ConnectionError } from '../shared/connectionErrors'
import { trackSetUpRepair } from '../shared/repairs'
import { HealthConnectionErrorCard } from './HealthConnectionErrorCard'
import { PlaidConnectionErrorCard } from './PlaidConnectionErrorCard'
import { RetailerConnectionErrorCard } from './RetailerConnectionErrorCard'
import { UnifiedConnectionErrorCard } from './UnifiedConnectionErrorCard'

const SET_UPS = {
  location: {
    family: 'Location',
    name: 'Location Rewards',
    icon: locationTile,
    open: () => nav.navigate('LocationRewardsStatus'),
  },
  gmail: { family: 'Gmail', name: 'Gmail', icon: gmail, open: () => nav.navigate('EmailLogin') },
  chatgpt: {
    family: 'ChatGPT',
    name: 'ChatGPT',
    icon: chatGPT,
    open: () => nav.navigate('ChatGPT', { screen: 'ChatGPTLinkHowItWorks' }),
  },
} as const

/** A card for each broken link. */
export function ConnectionErrors({ errors }: { errors: ConnectionError[] }) {
  if (errors.length === 0) return null
  return (
    <View style={styles.column}>
      {errors.map((error) => (
        <ErrorCard key={error.id} error={error} />
      ))}
    </View>
  )
}

function ErrorCard({ error }: { error: ConnectionError }) {
  if (error.type === 'retailer') return <RetailerConnectionErrorCard retailerId={error.retailerId} />
  if (error.type === 'plaid') return <PlaidConnectionErrorCard item={error.plaidLink} />
  if (error.type === 'health') return <HealthConnectionErrorCard />

  const { family, name, icon, open } = SET_UPS[error.type]
  function fix() {
    trackSetUpRepair(family)
    open()
  }
  return <UnifiedConnectionErrorCard title={(error.type === 'gmail' && error.email) || name} icon={icon} onFix={fix} />
}

const styles = StyleSheet.create({ column: { gap: CARD_GAP } })
