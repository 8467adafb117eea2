import type { PlaidLink } from '../../../api/records/links'
import chatGPT from '../../../assets/ChatGPT/ChatGPT.png'
import gmail from '../../../assets/EmailLinking/Gmail.png'
import appleHealth from '../../../assets/Health/AppleHealthIcon.png'
import googleFit from '../../../assets/Health/GoogleFitIcon.png'
import locationPin from '../../../assets/MoreEarnings/LocationPin.png'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { CustomText } from '../../../components/text/CustomText'
import { useRetailerErrorNavigation } from '../../../hooks/retailers/useRetailerErrorNavigation'
import { useOnePress } from '../../../hooks/useOnePress'
import { theme } from '../../../theme/theme'
import { RetailerLinkSource } from '../../../utils/retailers/retailerLinks'
import { RETAILER_NAME } from '../../../utils/retailers/retailers'
import { ConnectionErrorIndicator } from '../../Connections/shared/ConnectionErrorIndicator'
import { InstitutionLogo } from '../../Connections/shared/InstitutionLogo'
import { LinkIcon, type LinkIconSource } from '../../Connections/shared/LinkIcon'
import { useErrorWording } from '../../Connections/shared/useErrorWording'
import { SharedErrorCardRenderer } from './SharedErrorCardRenderer'

type Face = { title: string | undefined; icon: LinkIconSource; scale?: number; onPress?: () => void }

const FACES = {
  LOCATION_ACTIVATION_ERROR: { title: 'Location', icon: locationPin },
  HEALTH_ERROR: { title: 'Apple Health', icon: appleHealth, scale: 1 },
  GOOGLE_FIT_ERROR: { title: 'Google Fit', icon: googleFit },
  GMAIL_ERROR: { title: 'Gmail', icon: gmail },
  CHATGPT_ERROR: { title: 'ChatGPT', icon: chatGPT },
} satisfies Record<string, Face>

/** The card of a source that looks the same for everybody, by the kind of its claim. */
export function ClaimFeedErrorCard({ type }: { type: keyof typeof FACES }) {
  return <SourceCard {...FACES[type]} />
}

/** The only card that is itself pressable. */
export function ClaimFeedRetailerErrorCard({ retailerId }: { retailerId: string }) {
  const press = useOnePress()
  const source = RetailerLinkSource.CLAIM_FEED_RETAILER_ERROR
  const { handleNavigation } = useRetailerErrorNavigation({ retailerId, source })
  return (
    <SourceCard
      title={RETAILER_NAME[retailerId]}
      icon={<RetailerLogo retailer={retailerId} size={40} />}
      onPress={press(() => handleNavigation())}
    />
  )
}

export function ClaimFeedPlaidErrorCard({ plaidLink }: { plaidLink: PlaidLink }) {
  const bank = <CustomText style={theme.textStyles.HEADING_SM}>🏦</CustomText>
  return <SourceCard title={plaidLink.institutionName} icon={<InstitutionLogo link={plaidLink} fallback={bank} />} />
}

function SourceCard({ title, icon, scale, onPress }: Face) {
  return (
    <SharedErrorCardRenderer
      title={title}
      description={useErrorWording().one}
      onPress={onPress}
      rightIconElement={
        <>
          <LinkIcon icon={icon} scale={scale} />
          <ConnectionErrorIndicator />
        </>
      }
    />
  )
}
