import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { semanticRadius } from '../../../theme/semanticRadius'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = { header: string[]; rows: string[][]; children?: ReactNode }

/** A table on a raised card, its last column in the brand colour. Children are rendered below it. */
export function PointsTable({ header, rows, children }: Props) {
  const alignment = (column: number) => column > 0 && (column === header.length - 1 ? styles.last : styles.middle)
  return (
    <View style={styles.card}>
      <View role="table">
        <View role="row" style={styles.row}>
          {header.map((text, column) => (
            <CustomText key={text} role="columnheader" style={[styles.head, alignment(column)]}>
              {text}
            </CustomText>
          ))}
        </View>
        {rows.map((cells) => (
          <View key={cells[0]} role="row" style={[styles.row, styles.ruled]}>
            {cells.map((text, column) => (
              <CustomText
                key={header[column]}
                role="cell"
                style={[styles.cell, alignment(column), column === cells.length - 1 && styles.brand]}
              >
                {text}
              </CustomText>
            ))}
          </View>
        ))}
      </View>
      {children}
    </View>
  )
}

const { SPACER_1, SPACER_2, SPACER_4 } = semanticSpacing

const styles = StyleSheet.create({
  card: {
    paddingHorizontal: SPACER_4,
    paddingVertical: SPACER_1,
    borderRadius: semanticRadius.RADIUS_LARGE,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  row: { flexDirection: 'row', alignItems: 'center', paddingVertical: SPACER_2 },
  ruled: { borderTopWidth: 1, borderTopColor: theme.colors.GRAY_100 },
  head: { ...theme.textStyles.BODY_SM_STRONG, flex: 1, color: theme.colors.TEXT_SECONDARY },
  cell: { ...theme.textStyles.BODY_MD, flex: 1, color: theme.colors.TEXT_PRIMARY },
  middle: { textAlign: 'center' },
  last: { textAlign: 'right' },
  brand: { ...theme.textStyles.BODY_MD_STRONG, color: theme.colors.TEXT_BRAND },
})
