/*
 * Gives a support page its title bar, heading, optional subtitle and a single button at the foot.
 * The page supplies the content and `onNext`, and its choice is made by leaving `onNext` undefined
 * until it can go on. A press passes through `press` to `next`, which sets up the guard against a
 * second tap before it runs the page's own step.
 */
import { useNavigation } from '@react-navigation/native'
import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Page } from '../../../components/layout/Page'
import { useCatchSecondTap } from '../../../components/layout/SecondTapGuard'
import { TitleBar } from '../../../components/layout/TitleBar'
import { TextLogo } from '../../../components/pictures/TextLogo'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { sharedStyles } from '../../../theme/sharedStyles'
import { theme } from '../../../theme/theme'

/**
 * `ReviewPage` builds its props from this type, leaving out `onBack`, which it fills in itself.
 */
export type SupportPageProps = {
  headline: string
  subtitle?: string
  buttonTitle?: string
  /** Without it the button is disabled. */
  onNext: (() => void) | undefined
  /** Runs before the back arrow goes back. */
  onBack?: () => void
  children: ReactNode
}

/** The frame of every support page. */
export function SupportPage({ headline, subtitle, buttonTitle = 'Next', onNext, onBack, children }: SupportPageProps) {
  const navigation = useNavigation()
  const press = useOnePress()
  const catchSecondTap = useCatchSecondTap()
  // Comes from the shared store and not from the page, so whatever sets it puts the button into
  // its loading state here too.
  const isLoading = useAppSelector((state) => state.auth.isLoading)

  // `onBack` comes first, so that its event is tracked while the page is still in front. Its
  // result is not looked at, so it cannot be used to ask whether to stay.
  function back() {
    onBack?.()
    navigation.goBack()
  }

  function next() {
    // The page may stay in front while a browser opens.
    catchSecondTap()
    onNext?.()
  }

  // Takes the place of a text title in the bar; the page's own title is the headline in the body.
  const logo = (
    <View style={styles.logo}>
      <TextLogo />
      <CustomText style={styles.badge}>HELP</CustomText>
    </View>
  )
  const header = (
    <>
      <TitleBar title={logo} onBack={back} />
      <View style={sharedStyles.sectionDivider} />
    </>
  )

  return (
    <Page
      header={header}
      footer={<FormButton isPrimary title={buttonTitle} disabled={!onNext} loading={isLoading} onPress={press(next)} />}
    >
      <CustomText role="heading" style={styles.headline}>
        {headline}
      </CustomText>
      {!!subtitle && <CustomText style={styles.subtitle}>{subtitle}</CustomText>}
      <View style={styles.body}>{children}</View>
    </Page>
  )
}

const { colors, textStyles } = theme

/**
 * The badge needs `overflow: 'hidden'` because iOS does not otherwise clip the background of a
 * text to its rounded corners.
 */
const styles = StyleSheet.create({
  logo: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  badge: {
    ...textStyles.BODY_XS_STRONG,
    paddingHorizontal: 6,
    paddingVertical: 2,
    borderRadius: 6,
    overflow: 'hidden',
    color: colors.TEXT_BRAND,
    backgroundColor: colors.BG_BRAND,
  },
  headline: { ...textStyles.HEADING_MD, color: colors.TEXT_PRIMARY, textAlign: 'center' },
  subtitle: { ...textStyles.BODY_MD, marginTop: 8, color: theme.NEAR_BLACK_60, textAlign: 'center' },
  body: { marginTop: 20, gap: 8 },
})
