import { type ComponentProps } from 'react'
import { SuccessPage } from '../../../components/layout/SuccessPage'
import { Disc } from '../../../components/pictures/Disc'

type Props = Pick<ComponentProps<typeof SuccessPage>, 'title' | 'message' | 'children' | 'footer'>

/** The frame of the pages that say that the health data cannot be read. */
export function ProblemPage(props: Props) {
  return <SuccessPage background="surface" celebration="none" picture={<Disc name="warning" size={120} />} {...props} />
}
