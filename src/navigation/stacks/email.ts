/*
 * Registers the email-linking flow, the pages for a linked account and the help pages in one
 * nested stack, mounted as `EmailLogin`. The account, or the address to open, is passed along in
 * route params, so the pages that depend on one cannot be opened by name alone.
 */
import type { NavigatorScreenParams } from '@react-navigation/native'
import type { EmailAccount } from '../../api/records/links'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'

type EmailRoutes = {
  /**
   * The two fields are independent: the type accepts `isRelinkFlow: true` without an `account`, so
   * one cannot be inferred from the other.
   */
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

/**
 * Created once and used for three routes, so all of them show the same component. They take no
 * params, which leaves the route name as the only difference between the steps.
 */
const appPasswordStep = page(() => import('../../pages/Email/help/AppPasswordStep'), 'AppPasswordStep')

const routes: RouteTable<EmailRoutes> = {
  EmailLinkHowItWorks: {
    screen: page(() => import('../../pages/Email/EmailLinkHowItWorks'), 'EmailLinkHowItWorks'),
    holdsLinks: 'afterResult',
  },
  EmailLinkingSuccess: {
    screen: page(() => import('../../pages/Email/EmailLinkingSuccess'), 'EmailLinkingSuccess'),
    needsParams: true,
    holdsLinks: 'result',
  },
  EmailLinkDetails: {
    screen: page(() => import('../../pages/Email/EmailLinkDetails'), 'EmailLinkDetails'),
    needsParams: true,
  },
  EmailLinkDeleteAccount: {
    screen: page(() => import('../../pages/Email/EmailLinkDeleteAccount'), 'EmailLinkDeleteAccount'),
    needsParams: true,
  },
  EmailLinkHelpPage: { screen: page(() => import('../../pages/Email/help/EmailHelpPage'), 'EmailHelpPage') },
  EmailLinkHelpWelcomeBack: {
    screen: page(() => import('../../pages/Email/help/EmailLinkHelpWelcomeBack'), 'EmailLinkHelpWelcomeBack'),
    needsParams: true,
  },
  EmailLinkOtherIssues: {
    screen: page(() => import('../../pages/Email/help/EmailLinkOtherIssues'), 'EmailLinkOtherIssues'),
  },
  EmailLinkHelpAppPasswordOne: { screen: appPasswordStep },
  EmailLinkHelpAppPasswordTwo: { screen: appPasswordStep },
  EmailLinkHelpAppPasswordThree: { screen: appPasswordStep },
}

const EmailNavigator = makeStack(routes)

type EmailMain = {
  /**
   * Opening a page from outside names it in `screen`. `EmailLinkDetails` also needs `params: {
   * account }`, while `EmailLinkHelpPage` needs no params.
   */
  EmailLogin: NavigatorScreenParams<EmailRoutes> | undefined
}

export const emailMain: RouteTable<EmailMain> = {
  EmailLogin: { screen: EmailNavigator },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends EmailRoutes, EmailMain {}
  }
}
