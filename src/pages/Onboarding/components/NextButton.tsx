import { FormButton } from '../../../components/buttons/FormButton'
import { useAppSelector } from '../../../store/hooks'

type Props = { disabled: boolean; isWorking?: boolean; onPress: () => void }

/** Busy while the step works, and while any update of the user is under way. */
export function NextButton({ isWorking, ...rest }: Props) {
  const isUpdating = useAppSelector((state) => state.auth.isLoading)
  return <FormButton isPrimary title="Next" loading={isWorking || isUpdating} {...rest} />
}
