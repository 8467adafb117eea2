/*
 * Registers the ChatGPT linking flow as a nested stack, with the account list and the unlink page
 * as main routes beside it. Inside the flow, results travel in params: an error text for the
 * progress page, the linked account for the success page.
 */
import type { NavigatorScreenParams } from '@react-navigation/native'
import type { ChatGPTAccount } from '../../api/records/links'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

type LinkRoutes = {
  ChatGPTLinkHowItWorks: undefined
  ChatGPTLinkConsent: undefined
  /**
   * `error` is required, so a caller with nothing to report still has to pass a string.
   */
  ChatGPTLinkingProgress: { error: string }
  ChatGPTLinkingSuccess: { account: ChatGPTAccount }
}

const routes: RouteTable<LinkRoutes> = {
  ChatGPTLinkHowItWorks: {
    screen: page(() => import('../../pages/ChatGPT/ChatGPTLinkHowItWorks'), 'ChatGPTLinkHowItWorks'),
    holdsLinks: 'afterResult',
  },
  ChatGPTLinkConsent: { screen: page(() => import('../../pages/ChatGPT/ChatGPTLinkConsent'), 'ChatGPTLinkConsent') },
  ChatGPTLinkingProgress: {
    screen: page(() => import('../../pages/ChatGPT/ChatGPTLinkingProgress'), 'ChatGPTLinkingProgress'),
    needsParams: true,
    holdsLinks: 'result',
  },
  ChatGPTLinkingSuccess: {
    screen: page(() => import('../../pages/ChatGPT/ChatGPTLinkingSuccess'), 'ChatGPTLinkingSuccess'),
    needsParams: true,
    holdsLinks: 'result',
  },
}

const ChatGPTNavigator = makeStack(routes)

type ChatGPTMain = {
  ChatGPT: NavigatorScreenParams<LinkRoutes> | undefined
  ChatGPTAccountList: undefined
  /**
   * `type` has one possible value, so leaving it out loses no information.
   */
  UnlinkChatGPTAccount: { item: ChatGPTAccount; type?: 'CHATGPT_ACCOUNT' }
}

/**
 * `GESTURES_OFF` is set on the `ChatGPT` route as a whole; the stack inside is made without
 * options of its own.
 */
export const chatGPTMain: RouteTable<ChatGPTMain> = {
  ChatGPT: { screen: ChatGPTNavigator, options: GESTURES_OFF },
  ChatGPTAccountList: { screen: page(() => import('../../pages/ChatGPT/ChatGPTAccountList'), 'ChatGPTAccountList') },
  UnlinkChatGPTAccount: {
    screen: page(() => import('../../pages/ChatGPT/UnlinkChatGPTAccount'), 'UnlinkChatGPTAccount'),
    needsParams: true,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends LinkRoutes, ChatGPTMain {}
  }
}
