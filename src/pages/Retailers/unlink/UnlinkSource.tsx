import { useNavigation } from '@react-navigation/native'
import { UnlinkQuestion } from '../../../components/layout/UnlinkQuestion'

type Props = { name: string; noun?: 'account' | 'card(s)'; isBusy?: boolean; onUnlink: () => unknown }

/** The unlink question for a retailer's account or a bank's cards. */
export function UnlinkSource({ name, noun = 'account', isBusy, onUnlink }: Props) {
  const navigation = useNavigation()
  const source = `${name} ${noun}`
  return (
    <UnlinkQuestion
      subject={source}
      message={`When you unlink your ${source}, you will no longer earn rewards for purchases you make on your ${source}.`}
      unlinkTitle={`Yes, unlink ${noun}`}
      isBusy={isBusy}
      onKeep={navigation.goBack}
      onUnlink={onUnlink}
    />
  )
}
