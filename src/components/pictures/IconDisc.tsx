import type { ComponentProps } from 'react'
import { IconTile } from '../icons/IconTile'
import { Disc } from './Disc'

type Props = ComponentProps<typeof IconTile> & { size?: number }

/** An icon, or a spinner, as the picture of a page. */
export const IconDisc = ({ size = 120, ...icon }: Props) => (
  <Disc size={size}>
    <IconTile {...icon} />
  </Disc>
)
