import { analytics } from '../../../analytics/analytics'
import { FormButton } from '../../../components/buttons/FormButton'
import { useOnePress } from '../../../hooks/useOnePress'
import { INDIGO_BAR_TINT, openInApp } from '../../../native/openInApp'
import { theme } from '../../../theme/theme'

type Props = { title: string; event: string; retailer: string; address?: string }

/** Opens a page of the retailer's own site, in the in-app browser only. Without an address it only tracks the press. */
export function RetailerPageButton({ title, event, retailer, address }: Props) {
  const press = useOnePress()

  async function open() {
    analytics.trackWithProperties(event, { retailer })
    if (!address) return
    await openInApp(address, {
      presentation: 'popover',
      dismissButtonStyle: 'cancel',
      barTintColor: INDIGO_BAR_TINT,
      orSystemBrowser: false,
    })
  }

  return (
    <FormButton
      buttonType="clear"
      title={title}
      titleColor={theme.ZUVI_PURPLE}
      trailingIcon="open-outline"
      onPress={press(open)}
    />
  )
}
