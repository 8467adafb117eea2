import { Notice } from '../../../components/Notice'

export function TaskList() {
  return <Notice picture="coin" title="Welcome" message="Your home feed is on its way." />
}
