import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { IconButton } from '../../../components/buttons/IconButton'
import { Toggle } from '../../../components/inputs/Toggle'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { DataUseRow, type DataUseText } from '../../DataDividends/shared/DataUsesCard'
import type { Prose } from '../../DataDividends/shared/prose'
import { ProseText } from '../../DataDividends/shared/ProseText'
import { cardStyles } from './cardStyles'

type Switch = { title: string; isOn: boolean; onChange: (isOn: boolean) => void }

type Props = Switch & {
  /** Adds an information button beside the title. */
  onInfo?: () => void
  /** What the user agrees to with these switches. */
  agreement: Prose
  /** The `SwitchRow`s. */
  children: ReactNode
}

/** A group of switches under one that covers them all. */
export function SwitchCard({ title, isOn, onChange, onInfo, agreement, children }: Props) {
  return (
    <View style={cardStyles.card}>
      <View style={cardStyles.row}>
        <View style={styles.title}>
          <CustomText role="heading" style={cardStyles.heading}>
            {title}
          </CustomText>
          {onInfo && (
            <IconButton
              name="information-circle-outline"
              label={`About ${title}`}
              size={20}
              color={theme.colors.ICON_SECONDARY}
              hitSlop={6}
              style={styles.info}
              onPress={onInfo}
            />
          )}
        </View>
        <Toggle label={title} value={isOn} onValueChange={onChange} />
      </View>
      {children}
      <View style={cardStyles.divided}>
        <ProseText prose={agreement} style={cardStyles.smallPrint} />
      </View>
    </View>
  )
}

/** With `use` and `details`, the row has a picture and a subtitle. */
export function SwitchRow({ title, use, details, isOn, onChange }: Switch & Partial<DataUseText>) {
  return (
    <View style={[cardStyles.row, cardStyles.divided]}>
      {use && details ? (
        <View style={cardStyles.fill}>
          <DataUseRow use={use} title={title} details={details} />
        </View>
      ) : (
        <CustomText style={cardStyles.label}>{title}</CustomText>
      )}
      <Toggle label={title} value={isOn} onValueChange={onChange} />
    </View>
  )
}

const styles = StyleSheet.create({
  title: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  info: { width: 32, height: 32 },
})
