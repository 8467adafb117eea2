import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import type { IconName } from '../../../components/icons/Icon'
import { SuccessPage } from '../../../components/layout/SuccessPage'
import { TitleBar } from '../../../components/layout/TitleBar'
import { Picture } from '../../../components/pictures/Picture'
import { CustomText } from '../../../components/text/CustomText'
import { PurpleText } from '../../../components/text/PurpleText'
import { useOnePress } from '../../../hooks/useOnePress'
import { theme } from '../../../theme/theme'
import { retailerNameOf } from '../../../utils/retailers/retailers'

type Props = {
  retailer: string
  amount: number
  offer: ReactNode
  detail: string
  children?: ReactNode
  accept: { title: string; icon?: IconName; onPress: () => void }
  onDecline: () => void
  onClose: () => void
}

/** Confirms a claim from a retailer, with a card that offers more points from it. */
export function ClaimOfferPage({ retailer, amount, offer, detail, children, accept, onDecline, onClose }: Props) {
  const press = useOnePress()
  return (
    <SuccessPage
      header={<TitleBar onClose={onClose} />}
      picture={<Picture name="receipt" size={140} />}
      message={
        <CustomText>
          You just claimed <PurpleText>{amount} pts</PurpleText> from {retailerNameOf(retailer)}.
        </CustomText>
      }
    >
      <View style={styles.card}>
        <View style={styles.group}>
          <CustomText style={styles.offer}>{offer}</CustomText>
          <CustomText style={styles.detail}>{detail}</CustomText>
        </View>
        {children}
        <View style={styles.group}>
          <FormButton isPrimary {...accept} onPress={press(accept.onPress)} />
          <FormButton
            buttonType="clear"
            title="I Don't Want More Points"
            titleColor={theme.ZUVI_BLACK}
            onPress={press(onDecline)}
          />
        </View>
      </View>
    </SuccessPage>
  )
}

const styles = StyleSheet.create({
  card: {
    alignSelf: 'stretch',
    gap: 16,
    marginTop: 8,
    padding: 20,
    paddingBottom: 4,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  group: { gap: 4 },
  offer: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  detail: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
})
