import type { NavigatorScreenParams } from '@react-navigation/native'
import type { EmailAccount } from '../../api/records/links'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type EmailRoutes = {
  EmailLinkHowItWorks: { isRelinkFlow?: boolean; account?: EmailAccount } | undefined
  EmailLinkingSuccess: { isFirstLink: boolean }
  EmailLinkDetails: { account: EmailAccount }
  EmailLinkDeleteAccount: { account: EmailAccount }
  EmailLinkHelpPage: undefined
  EmailLinkHelpWelcomeBack: { url: string }
  EmailLinkOtherIssues: undefined
  EmailLinkHelpAppPasswordOne: undefined
  EmailLinkHelpAppPasswordTwo: undefined
  EmailLinkHelpAppPasswordThree: undefined
}

const routes: RouteTable<EmailRoutes> = {
  EmailLinkHowItWorks: { screen: placeholder },
  EmailLinkingSuccess: { screen: placeholder, needsParams: true },
  EmailLinkDetails: { screen: placeholder, needsParams: true },
  EmailLinkDeleteAccount: { screen: placeholder, needsParams: true },
  EmailLinkHelpPage: { screen: placeholder },
  EmailLinkHelpWelcomeBack: { screen: placeholder, needsParams: true },
  EmailLinkOtherIssues: { screen: placeholder },
  EmailLinkHelpAppPasswordOne: { screen: placeholder },
  EmailLinkHelpAppPasswordTwo: { screen: placeholder },
  EmailLinkHelpAppPasswordThree: { screen: placeholder },
}

type EmailMain = {
  EmailLogin: NavigatorScreenParams<EmailRoutes> | undefined
}

export const emailMain: RouteTable<EmailMain> = {
  EmailLogin: { screen: makeStack(routes) },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends EmailRoutes, EmailMain {}
  }
}
