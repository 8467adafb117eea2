import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { AccountsPageConnectionItem } from '../components/AccountsPageConnectionItem'
import { HighlightedSubtitle } from '../components/HighlightedSubtitle'
import type { LinkIconSource } from '../shared/LinkIcon'

type Props = {
  title: string
  icon: LinkIconSource
  iconScaleOverride?: number
  offer: string
  /** Leaves more room for a long offer. */
  hasSmallButton?: boolean
  onPress: () => void
}

/** A source that is not linked yet. Its "Link" is part of the row's one button. */
export function LinkableRow({ offer, hasSmallButton, ...row }: Props) {
  return (
    <AccountsPageConnectionItem
      {...row}
      status="UNLINKED"
      subtitle={<HighlightedSubtitle text={offer} />}
      rightContent={
        <View style={[styles.button, hasSmallButton && styles.small]}>
          <CustomText style={styles.label}>Link</CustomText>
        </View>
      }
    />
  )
}

const styles = StyleSheet.create({
  button: {
    width: 98,
    height: 42,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.SMALL_BUTTON_RADIUS,
    backgroundColor: theme.colors.TEXT_PRIMARY,
  },
  small: { width: 60 },
  label: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_INVERSE },
})
