import cardIcon from '../../src/assets/CardLink/cardIcon.png'
import ChatGPT from '../../src/assets/ChatGPT/ChatGPT.png'
import Gmail from '../../src/assets/EmailLinking/Gmail.png'
import GmailIconwBg from '../../src/assets/EmailLinking/GmailIconwBg.png'
import GmailwErrorBadge from '../../src/assets/EmailLinking/GmailwErrorBadge.png'
import GmailwSuccessBadge from '../../src/assets/EmailLinking/GmailwSuccessBadge.png'
import MailPurpleGold from '../../src/assets/EmailLinking/MailPurpleGold.png'
import AppleHealthIcon from '../../src/assets/Health/AppleHealthIcon.png'
import AppleHealthIconConnectedBg from '../../src/assets/Health/AppleHealthIconConnectedBg.png'
import AppleHealthIconErrorBg from '../../src/assets/Health/AppleHealthIconErrorBg.png'
import AppleHealthIconStripped from '../../src/assets/Health/AppleHealthIconStripped.png'
import GoogleFitIcon from '../../src/assets/Health/GoogleFitIcon.png'
import GoogleFitIconConnectedBg from '../../src/assets/Health/GoogleFitIconConnectedBg.png'
import GoogleFitIconError from '../../src/assets/Health/GoogleFitIconError.png'
import GoogleFitIconErrorBg from '../../src/assets/Health/GoogleFitIconErrorBg.png'
import LocationPin from '../../src/assets/MoreEarnings/LocationPin.png'
import LocationTile from '../../src/assets/MoreEarnings/LocationTile.png'

export const ACCOUNT_ICONS = {
  cardIcon,
  ChatGPT,
  Gmail,
  GmailIconwBg,
  GmailwErrorBadge,
  GmailwSuccessBadge,
  MailPurpleGold,
  AppleHealthIcon,
  AppleHealthIconConnectedBg,
  AppleHealthIconErrorBg,
  AppleHealthIconStripped,
  GoogleFitIcon,
  GoogleFitIconConnectedBg,
  GoogleFitIconError,
  GoogleFitIconErrorBg,
  LocationPin,
  LocationTile,
}
