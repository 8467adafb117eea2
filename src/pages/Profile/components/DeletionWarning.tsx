import { StyleSheet, View } from 'react-native'
import { BackButton } from '../../../components/buttons/BackButton'
import { FormButton } from '../../../components/buttons/FormButton'
import { Touchable } from '../../../components/buttons/Touchable'
import { Icon } from '../../../components/icons/Icon'
import { Page } from '../../../components/layout/Page'
import { TitleBar } from '../../../components/layout/TitleBar'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'

const LOSSES = [
  'Lose all your current points',
  'Stop earning rewards on future purchases',
  'Stop receiving cashback offers at places you shop',
]

export function DeletionWarning({ onKeep, onDelete }: { onKeep: () => void; onDelete: () => void }) {
  return (
    <Page
      header={<TitleBar title="Delete Account" left={<BackButton size={30} onPress={onKeep} />} />}
      contentStyle={styles.content}
      footer={
        <>
          <FormButton isPrimary title="No, I want to keep earning rewards" onPress={onKeep} />
          <Touchable onPress={onDelete} style={styles.deleteButton}>
            <CustomText style={[sharedStyles.textButton, styles.danger]}>Yes, delete my Zuvi account</CustomText>
          </Touchable>
        </>
      }
    >
      <CustomText role="heading" style={styles.question}>
        Are you sure you want to delete your account?
      </CustomText>
      <CustomText style={styles.text}>If you delete your Zuvi account and data means you will:</CustomText>
      <View style={styles.losses}>
        {LOSSES.map((loss) => (
          <View key={loss} style={styles.loss}>
            <Icon name="close-circle" color={theme.colors.ICON_DANGER} />
            <CustomText style={styles.text}>{loss}</CustomText>
          </View>
        ))}
      </View>
    </Page>
  )
}

const { SPACER_3, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  content: { gap: SPACER_4 },
  question: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY },
  text: { ...theme.textStyles.BODY_LG, flexShrink: 1, color: theme.DARK_GREY },
  losses: {
    padding: SPACER_4,
    gap: SPACER_4,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  loss: { flexDirection: 'row', gap: SPACER_3 },
  deleteButton: { height: theme.PRIMARY_BUTTON_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  danger: { color: theme.colors.TEXT_DANGER },
})
