import type { NavigatorScreenParams } from '@react-navigation/native'
import type { ChatGPTAccount } from '../../api/records/links'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

type LinkRoutes = {
  ChatGPTLinkHowItWorks: undefined
  ChatGPTLinkConsent: undefined
  ChatGPTLinkingProgress: { error: string }
  ChatGPTLinkingSuccess: { account: ChatGPTAccount }
}

const routes: RouteTable<LinkRoutes> = {
  ChatGPTLinkHowItWorks: { screen: placeholder },
  ChatGPTLinkConsent: { screen: placeholder },
  ChatGPTLinkingProgress: { screen: placeholder, needsParams: true },
  ChatGPTLinkingSuccess: { screen: placeholder, needsParams: true },
}

type ChatGPTMain = {
  ChatGPT: NavigatorScreenParams<LinkRoutes> | undefined
  ChatGPTAccountList: undefined
  UnlinkChatGPTAccount: { item: ChatGPTAccount }
}

export const chatGPTMain: RouteTable<ChatGPTMain> = {
  ChatGPT: { screen: makeStack(routes), options: GESTURES_OFF },
  ChatGPTAccountList: { screen: placeholder },
  UnlinkChatGPTAccount: { screen: placeholder, needsParams: true },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends LinkRoutes, ChatGPTMain {}
  }
}
