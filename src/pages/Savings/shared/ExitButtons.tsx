import { StyleSheet } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Touchable } from '../../../components/buttons/Touchable'
import { CustomText } from '../../../components/text/CustomText'
import { savingsStyles } from './savingsStyles'

/** The buttons of a page that the user sees after closing a partner's page. */
export function ExitButtons({ onExit, onReopen }: { onExit: () => void; onReopen: () => void }) {
  return (
    <>
      <FormButton isPrimary title="Exit" onPress={onExit} />
      <Touchable style={styles.reopen} onPress={() => onReopen()}>
        <CustomText style={[savingsStyles.accent, savingsStyles.centred]}>
          Didn’t mean to close browser? Open again ↗
        </CustomText>
      </Touchable>
    </>
  )
}

const styles = StyleSheet.create({ reopen: { minHeight: 44, justifyContent: 'center' } })
