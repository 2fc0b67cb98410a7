import { files } from '../platform/files'
import type { IFs } from './Storage'

/** The state files as JSON. */
export class Fs implements IFs {
  readonly ApplicationDataDir = files.dataDirectory

  saveJsonFile(path: string, value: unknown): Promise<void> {
    return files.write(path, JSON.stringify(value))
  }

  async loadJsonFile(path: string): Promise<unknown> {
    try {
      return JSON.parse((await files.read(path)) ?? 'null') ?? undefined
    } catch {
      return undefined
    }
  }
}
