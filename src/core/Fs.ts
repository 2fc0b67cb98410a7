/*
 * Stores values as JSON text, one file per path. Saves of a path are chained, while a load that
 * cannot read or parse its file moves it to a sibling path and answers as if there were none.
 */
import { files } from '../platform/files'
import { appProvider } from './appProvider'
import { ofDevice } from './failures'
import { readWhenUnlocked } from './readWhenUnlocked'
import type { IFs } from './Storage'

const damaged = (path: string): string => `${path}.damaged`

/** The state files as JSON. */
export class Fs implements IFs {
  readonly ApplicationDataDir = files.dataDirectory
  private readonly writes = new Map<string, Promise<void>>()

  /** Writes of one file follow each other, so the latest state always wins. */
  saveJsonFile(path: string, value: unknown): Promise<void> {
    // Turned into text at once, so later changes to the object don't reach a write that still
    // waits.
    const content = JSON.stringify(value)
    const previous = this.writes.get(path) ?? Promise.resolve()
    // `allSettled` lets this write run even when the previous one was rejected.
    const write = Promise.allSettled([previous]).then(() => files.write(path, content))
    this.writes.set(path, write)
    return write
  }

  async loadJsonFile(path: string): Promise<unknown> {
    try {
      const content = await readWhenUnlocked(() => files.read(path))
      return content === undefined ? undefined : (JSON.parse(content) ?? undefined)
    } catch (damage) {
      // The message of the error may quote the file.
      appProvider.application.logger.error('A state file is damaged', path, (damage as Error).name)
      // Awaited, so the damaged file is out of the way before the caller can save a new one.
      await this.setAside(path)
      return undefined
    }
  }

  async setAside(path: string): Promise<void> {
    await files.move(path, damaged(path)).catch(ofDevice('Setting a file aside'))
  }

  async forgetAside(path: string): Promise<void> {
    await files.remove(damaged(path)).catch(ofDevice('Removing a file'))
  }
}
