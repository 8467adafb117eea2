import { TaskList } from '../Feed/shared/TaskList'

export function Home() {
  return <TaskList />
}
