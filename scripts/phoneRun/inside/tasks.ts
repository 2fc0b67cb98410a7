import { callable } from './engine'
import { host } from './host'

const running = new Set<number>()
let last = 0

/** As long as one of its tasks runs, Android treats an application in the background like one in front. */
export const startTask = (name: string): void => {
  const id = ++last
  running.add(id)
  host.later(() => callable.get('AppRegistry')?.().startHeadlessTask?.(id, name, {}), 0)
}
export const finishTask = (id: number): void => void running.delete(id)

export const hasTask = (): boolean => running.size > 0
