import { useNavigation } from '@react-navigation/native'
import type { StackNavigationOptions } from '@react-navigation/stack'
import { BackButton } from '../../components/buttons/BackButton'
import { WIDE_HIT_SLOP } from '../../components/buttons/hitSlop'
import { TitleBar } from '../../components/layout/TitleBar'
import { useCashoutProgressBarExperiment } from '../../hooks/experiments/useCashoutProgressBarExperiment'
import { useNewAccountsPageExperiment } from '../../hooks/experiments/useNewAccountsPageExperiment'
import { getAdjustedHeaderHeight } from '../../theme/screenSize'
import { HeaderFrame } from './HeaderFrame'
import { HeaderWithCashoutProgressBar } from './HeaderWithCashoutProgressBar'

// Both read their experiments themselves: those arrive with the user, often after the header first renders.

/** The header above the tabs. */
export const LOGGED_IN_HEADER: StackNavigationOptions = { headerShown: true, header: () => <LoggedInHeader /> }

/** The same, except above the new accounts page, which has a title and a way back. */
export const ACCOUNTS_HEADER: StackNavigationOptions = { headerShown: true, header: () => <AccountsHeader /> }

function LoggedInHeader() {
  const hasProgressBar = useCashoutProgressBarExperiment().isCashoutProgressBarExperimentEnabled
  return (
    <HeaderFrame height={getAdjustedHeaderHeight(hasProgressBar)}>
      <HeaderWithCashoutProgressBar showCashoutProgressBar={hasProgressBar} />
    </HeaderFrame>
  )
}

function AccountsHeader() {
  const navigation = useNavigation()
  if (!useNewAccountsPageExperiment().isNewPage) return <LoggedInHeader />
  return (
    <HeaderFrame height={100}>
      <TitleBar
        title="Connections & Data"
        left={<BackButton size={24} hitSlop={WIDE_HIT_SLOP} onPress={() => navigation.navigate('Home')} />}
      />
    </HeaderFrame>
  )
}
