import type { ComponentProps } from 'react'
import { StyleSheet } from 'react-native'
import { Gradient } from '../../../components/gradients/Gradient'
import { Page } from '../../../components/layout/Page'

const COLORS = ['#E3C3FF', '#F9E7E4'] as const
const CENTER = { x: 0.3, y: 0.3 }

/** A `Page` with the cash-out stack's background. Its `backdrop` is rendered on top of that background. */
export function CashoutFrame({ backdrop, ...page }: Omit<ComponentProps<typeof Page>, 'background'>) {
  const ground = (
    <Gradient colors={COLORS} angle={200} angleCenter={CENTER} style={StyleSheet.absoluteFill}>
      {backdrop}
    </Gradient>
  )
  return <Page {...page} backdrop={ground} />
}
