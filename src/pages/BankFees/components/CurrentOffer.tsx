import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { orLocalPage } from '../../../api/settings'
import { FormButton } from '../../../components/buttons/FormButton'
import { CardButton } from '../../../components/cards/CardButton'
import { Disc } from '../../../components/pictures/Disc'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { CustomText } from '../../../components/text/CustomText'
import { LinkText } from '../../../components/text/LinkText'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { withQuery } from '../../../utils/webAddress'
import { openPartnerPage } from '../../Savings/shared/partnerBrowser'
import { savingsStyles } from '../../Savings/shared/savingsStyles'

const BANK = 'Current'

const FEES = [
  ['Monthly Fees', 'None'],
  ['Minimum Balance Fees', 'None'],
  ['Overdraft Fees', 'Up to $200 with no fees (then fee applies)'],
  ['ATM Fees', '$2.50 per transaction if NOT at one of 40,000 MoneyPass ATMs. Transactions at MoneyPass ATMs are free'],
  ['Wire Transaction Fees', 'None'],
  ['Foreign Transaction Fees', 'None'],
]

/** The `source` that a sign-up is tracked with, from the row and from the sheet. */
type Props = { rowSource: string; sheetSource: string }

/** The row of the bank with lower fees, and the sheet that lists them. */
export function CurrentOffer({ rowSource, sheetSource }: Props) {
  const sheet = useRef<SheetHandle>(null)
  const press = useOnePress()
  const userId = useAppSelector(({ auth }) => auth.currentUser.id)

  async function signUp(source: string) {
    analytics.trackWithProperties('[BankFeeBeta] Affiliate Link Clicked', { bank: BANK, source })
    const address = orLocalPage(process.env.EXPO_PUBLIC_CURRENT_AFFILIATE_URL, 'current')
    await openPartnerPage(withQuery(address, { subId1: userId }))
    sheet.current?.close()
  }

  return (
    <View style={savingsStyles.row}>
      <CurrentLogo size={40} />
      <View style={savingsStyles.main}>
        <CustomText style={savingsStyles.title}>{BANK}</CustomText>
        <LinkText style={styles.link} onPress={() => sheet.current?.open()}>
          See fees breakdown
        </LinkText>
      </View>
      <CardButton title="Sign Up" onPress={() => press(signUp)(rowSource)} />

      <Sheet ref={sheet} label="Current bank fees breakdown" header="cross" height={650}>
        <View style={styles.sheet}>
          <View style={savingsStyles.row}>
            <CurrentLogo size={56} />
            <CustomText role="heading" style={styles.heading}>
              {'Current bank\nfees breakdown'}
            </CustomText>
          </View>
          <View style={styles.fees}>
            {FEES.map(([name, value]) => (
              <View key={name} style={styles.fee}>
                <CustomText style={savingsStyles.detail}>{name}</CustomText>
                <CustomText style={savingsStyles.text}>{value}</CustomText>
              </View>
            ))}
          </View>
          <FormButton isPrimary title="Sign Up" onPress={() => press(signUp)(sheetSource)} />
        </View>
      </Sheet>
    </View>
  )
}

function CurrentLogo({ size }: { size: number }) {
  return (
    <Disc size={size}>
      <CustomText aria-hidden style={[styles.initial, { fontSize: size / 2 }]}>
        {BANK[0]}
      </CustomText>
    </Disc>
  )
}

const { SPACER_2, SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  initial: { fontFamily: theme.FONT_FAMILY_MEDIUM, color: theme.ZUVI_PURPLE },
  link: { ...theme.textStyles.BODY_SM_STRONG, textDecorationLine: 'underline' },
  sheet: { flexGrow: 1, padding: SPACER_5, paddingTop: 0, gap: SPACER_3 },
  heading: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_PRIMARY },
  fees: { flexGrow: 1 },
  fee: { paddingVertical: SPACER_2, borderTopWidth: 1, borderColor: theme.LIGHT_GREY },
})
