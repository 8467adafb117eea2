import chatGPT from '../../../assets/ChatGPT/ChatGPT.png'
import gmail from '../../../assets/EmailLinking/Gmail.png'
import gmailOnDisc from '../../../assets/EmailLinking/GmailIconwBg.png'
import appleHealth from '../../../assets/Health/AppleHealthIcon.png'
import appleHealthStripped from '../../../assets/Health/AppleHealthIconStripped.png'
import googleFitError from '../../../assets/Health/GoogleFitIconError.png'
import locationPin from '../../../assets/MoreEarnings/LocationPin.png'
import locationTile from '../../../assets/MoreEarnings/LocationTile.png'
import card from '../../../assets/Objects/card.png'

/** A bundled image, or one given by URL. */
export type LinkImage = number | { uri: string }

/** Makes pictures with different margins look the same size. */
export const IMAGE_SCALES = new Map<LinkImage | undefined, number>([
  [appleHealth, 0.9],
  [appleHealthStripped, 0.8],
  [googleFitError, 0.9],
  [locationPin, 1.1],
  [locationTile, 0.8],
  [gmailOnDisc, 0.9],
  [gmail, 1],
  [chatGPT, 1.1],
  [card, 1],
])

export const getImageScale = (image: LinkImage | undefined, fallback = 1) => IMAGE_SCALES.get(image) ?? fallback
