import { useEffect, useState } from 'react'
import type { TextProps } from 'react-native'
import { CustomText } from '../text/CustomText'

const AS_WIDE_AS_AN_EMOJI = '\u2003'

// The table is large, so it is loaded when the first emoji is rendered.
let loadedTable: Map<string, string> | undefined

/** An emoji by its short name, such as "tada"; nothing for an unknown one. Where the emoji is fixed, just write it. */
export function Emoji({ name, size, style, ...rest }: Omit<TextProps, 'children'> & { name: string; size?: number }) {
  const [table, setTable] = useState(loadedTable)
  useEffect(() => {
    if (table) return
    import('./emoji.gen').then(({ EMOJI }) => setTable((loadedTable = EMOJI)), console.warn)
  }, [table])

  return (
    <CustomText
      {...rest}
      style={[size !== undefined && { fontSize: size, lineHeight: Math.round(size * 1.25) }, style]}
    >
      {table ? table.get(name) : AS_WIDE_AS_AN_EMOJI}
    </CustomText>
  )
}
