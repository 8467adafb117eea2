import { useNavigation } from '@react-navigation/native'
import { FormButton } from '../../components/buttons/FormButton'
import { GoBackButton } from '../../components/buttons/GoBackButton'
import { Notice } from '../../components/feedback/Notice'
import { useOnePress } from '../../hooks/useOnePress'

/** Until the data controls are built, this page only leads to the deletion of the account. */
export function DataControlCenter() {
  const navigation = useNavigation()
  const openDeletion = useOnePress()(() => navigation.navigate('DeleteAccount'))
  return (
    <Notice
      picture="hourglass"
      title="Data Control Center"
      message="This page is on its way."
      footer={
        <>
          <GoBackButton isPrimary />
          <FormButton buttonType="clear" title="Delete My Account" onPress={openDeletion} />
        </>
      }
    />
  )
}
