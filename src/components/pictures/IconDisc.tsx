import type { ComponentProps } from 'react'
import { IconTile } from '../icons/IconTile'
import { Disc } from './Disc'

/** A sign, or a spinner, as the picture of a page. */
export const IconDisc = ({ size = 120, name }: ComponentProps<typeof IconTile> & { size?: number }) => (
  <Disc size={size}>
    <IconTile name={name} />
  </Disc>
)
