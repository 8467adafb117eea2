import { ScrollView, StyleSheet, View } from 'react-native'
import { Icon, type IconName } from '../../../components/icons/Icon'
import { RemoteImage } from '../../../components/pictures/RemoteImage'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

export type HandoverLine = [icon: IconName, text: string]

type Props = {
  /** The addresses of the two logos. */
  from: string
  to: string
  title: string
  subtitle?: string
  lines: HandoverLine[]
}

/** The sheet's content on the way to a shop, and on the way back. */
export function Handover({ from, to, title, subtitle, lines }: Props) {
  return (
    <ScrollView contentContainerStyle={styles.content}>
      <View style={styles.logos}>
        <RemoteImage uri={from} width={64} height={64} radius={14} contentFit="contain" />
        <Icon name="arrow-forward" color={theme.colors.ICON_SECONDARY} />
        <RemoteImage uri={to} width={64} height={64} radius={14} contentFit="contain" />
      </View>
      <View style={styles.titles}>
        <CustomText role="heading" style={styles.title}>
          {title}
        </CustomText>
        {!!subtitle && <CustomText style={styles.subtitle}>{subtitle}</CustomText>}
      </View>
      <View style={styles.lines}>
        {lines.map(([icon, text]) => (
          <View key={text} style={styles.line}>
            <Icon name={icon} size={20} color={theme.colors.ICON_BRAND} />
            <CustomText style={styles.text}>{text}</CustomText>
          </View>
        ))}
      </View>
    </ScrollView>
  )
}

const { SPACER_1, SPACER_3, SPACER_4, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  content: { paddingHorizontal: SPACER_5, gap: SPACER_5 },
  logos: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACER_4 },
  titles: { gap: SPACER_1 },
  title: { ...theme.textStyles.HEADING_SM, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  subtitle: { ...theme.textStyles.BODY_MD, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
  lines: { gap: SPACER_3, padding: SPACER_4, borderRadius: 16, backgroundColor: theme.colors.BG_SURFACE },
  line: { flexDirection: 'row', alignItems: 'center', gap: SPACER_3 },
  text: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.colors.TEXT_PRIMARY },
})
