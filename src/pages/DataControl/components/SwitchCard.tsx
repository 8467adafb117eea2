import { createContext, useContext, type ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { IconButton } from '../../../components/buttons/IconButton'
import { Shimmer } from '../../../components/feedback/Shimmer'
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

/** While the consents are not known, a placeholder stands for each switch. */
export const AreSwitchesLoading = createContext(false)

function ConsentToggle({ title, isOn, onChange }: Switch) {
  if (useContext(AreSwitchesLoading)) return <Shimmer width={40} height={20} radius={10} />
  return <Toggle label={title} value={isOn} onColor={theme.colors.ICON_CONNECTED} onValueChange={onChange} />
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
        <ConsentToggle title={title} isOn={isOn} onChange={onChange} />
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
      <ConsentToggle title={title} isOn={isOn} onChange={onChange} />
    </View>
  )
}

const styles = StyleSheet.create({
  title: { flex: 1, flexDirection: 'row', alignItems: 'center' },
  info: { width: 32, height: 32 },
})
