import { useEffect, useState } from 'react'
import { FormButton } from '../../../components/buttons/FormButton'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppDispatch } from '../../../store/hooks'
import { clearBackfillState, getBackfillState } from '../../../store/linkedAccount/backfill/backfillState'
import { forceMicroblinkError, forceRoverError } from '../../../store/linkedAccount/linkedAccountSection'
import { resetHistoryForRetailer } from '../../../store/linkedAccount/syncOperations'
import { retailerNameOf } from '../../../utils/retailers/retailers'

type Props = { retailer: string; userId: number | null; isRover: boolean }

/** The developer's buttons of a retailer's page. */
export function SyncHistoryTools({ retailer, userId, isRover }: Props) {
  const dispatch = useAppDispatch()
  const press = useOnePress()
  const [hasBackfillState, setHasBackfillState] = useState(false)

  useEffect(() => {
    if (userId === null) return
    let isCurrent = true
    void getBackfillState(String(userId), retailer).then((state) => isCurrent && setHasBackfillState(!!state))
    return () => {
      isCurrent = false
    }
  }, [userId, retailer])

  const reset = () => void dispatch(resetHistoryForRetailer({ retailer }))
  const forceError = () => dispatch(isRover ? forceRoverError({ retailer }) : forceMicroblinkError({ retailer }))

  async function clear() {
    await clearBackfillState(String(userId), retailer)
    setHasBackfillState(false)
  }

  return (
    <>
      <FormButton isPrimary title={`Reset ${retailerNameOf(retailer)} history`} onPress={press(reset)} />
      <FormButton isPrimary title="Force Error" onPress={press(forceError)} />
      {hasBackfillState && <FormButton isPrimary title="Clear Backfill State" onPress={press(clear)} />}
    </>
  )
}
