import { FormButton } from '../../../components/buttons/FormButton'
import { useAppSelector } from '../../../store/hooks'

/** Busy while a code is being sent or checked. */
export function NextButton({ isReady, onPress }: { isReady: boolean; onPress: () => void }) {
  const isLoading = useAppSelector((state) => state.phoneVerification.isLoading)
  return <FormButton isPrimary title="Next" disabled={!isReady && !isLoading} loading={isLoading} onPress={onPress} />
}
