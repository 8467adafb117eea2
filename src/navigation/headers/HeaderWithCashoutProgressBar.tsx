/*
 * Lays out the logged-in header: a menu button with the user's initials and the logo, the points
 * balance, and optionally the cash-out bar below. Everything shown comes from the store, while the
 * caller decides whether the bar appears. Pressing the menu button records the event and opens the
 * drawer.
 */
import { DrawerActions, useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { WIDE_HIT_SLOP } from '../../components/buttons/hitSlop'
import { Touchable } from '../../components/buttons/Touchable'
import { TextLogo } from '../../components/pictures/TextLogo'
import { Points } from '../../components/text/Points'
import { useAppSelector } from '../../store/hooks'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { CashoutProgressBar } from './CashoutProgressBar'
import { initialsOf } from './headerRules'
import { ProfileIcon } from './ProfileIcon'

export function HeaderWithCashoutProgressBar({ showCashoutProgressBar }: { showCashoutProgressBar: boolean }) {
  const navigation = useNavigation()
  // Selects the finished string, so a change to the user that leaves the initials alone yields an
  // equal value.
  const initials = useAppSelector((state) => initialsOf(state.auth.currentUser))
  const points = useAppSelector((state) => state.auth.currentUser.points)
  // Pending points go to the balance display only; the progress bar counts `points` alone.
  const pendingPoints = useAppSelector((state) => state.task.pendingPoints)
  const cashoutLimit = useAppSelector((state) => state.cashout.cashoutLimit)

  function openSidebar() {
    analytics.track('User opens sidebar')
    // The action bubbles up to the drawer, so this header has to be rendered somewhere inside one.
    navigation.dispatch(DrawerActions.openDrawer())
  }

  // Without a first or last name the initials are empty, and `trim` turns the label " Menu" into
  // "Menu".
  return (
    <View style={styles.header}>
      <View style={styles.row}>
        <Touchable
          aria-label={`${initials} Menu`.trim()}
          hitSlop={WIDE_HIT_SLOP}
          onPress={openSidebar}
          style={styles.menu}
        >
          <ProfileIcon initials={initials} />
          <TextLogo />
        </Touchable>
        <Points points={points} pendingPoints={pendingPoints} style={styles.points} />
      </View>
      {showCashoutProgressBar && <CashoutProgressBar currentPoints={points} minimumCashoutPoints={cashoutLimit} />}
    </View>
  )
}

const { SPACER_0, SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  header: { gap: SPACER_2, paddingHorizontal: SPACER_4 },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  menu: { flexDirection: 'row', alignItems: 'center', gap: SPACER_3 },
  points: { marginRight: SPACER_0 },
})
