import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { TitleBar } from '../../components/layout/TitleBar'
import { useDealExperience } from '../../hooks/experiments/useRoktDealExperiments'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useAfter } from '../../hooks/useAfter'
import { useOnePress } from '../../hooks/useOnePress'
import { useAppSelector } from '../../store/hooks'
import { CashoutFrame } from '../Cashout/shared/CashoutFrame'
import { NOTICE_AFTER, PlacementArea } from './components/PlacementArea'
import { useRoktPlacement } from './useRoktPlacement'

const NOTICE = { title: 'No more offers', text: 'Look for new offers on your next \n cash out.' }

/** The partner's offers at the end of every cash-out. */
export function CashoutRokt() {
  const { userPermissions, userAttributes } = useParams<'CashoutRokt'>()
  const stack = useStack()
  const press = useOnePress()
  const { id, email, firstName, lastName, zipCode } = useAppSelector(({ auth }) => auth.currentUser)
  const experience = useDealExperience()
  const showsNotice = useAfter(NOTICE_AFTER)
  const view = useRoktPlacement('RoktExperience', {
    user: { id, email, firstName, lastName, zipCode: zipCode || userAttributes?.zipcode },
    consents: userPermissions,
    date_of_birth: userAttributes?.date_of_birth,
    sex: userAttributes?.sex,
    experience,
  })

  function finish() {
    analytics.track('[Rokt] Cashout Success Continue CTA clicked')
    closeFlow(stack)
  }

  return (
    <CashoutFrame
      header={<TitleBar onClose={() => closeFlow(stack)} />}
      footer={<FormButton isPrimary title="Close" onPress={press(finish)} />}
      scroll={false}
      contentStyle={styles.content}
    >
      <PlacementArea ref={view} fills notice={showsNotice ? NOTICE : undefined} />
    </CashoutFrame>
  )
}

const styles = StyleSheet.create({ content: { paddingVertical: 0 } })
