import { compareStructural } from 'mobx'

/** File access as the state files need it. */
export interface IFs {
  readonly ApplicationDataDir: string
  saveJsonFile(path: string, value: unknown): Promise<void>
  /**
   * Nothing for a file that is absent or damaged. It never fails, sets a damaged file aside, and waits for one that
   * cannot be read just now.
   */
  loadJsonFile(path: string): Promise<unknown>
  /** Keeps a file that nobody can use, so that the next write does not destroy it. */
  setAside(path: string): Promise<void>
  /** Deletes what was kept of a file in that way. It never fails. */
  forgetAside(path: string): Promise<void>
}

/** The two files that outlive the process. */
export class Storage {
  private readonly fs: IFs
  private stored?: unknown

  constructor(fs: IFs) {
    this.fs = fs
  }

  get AppDataFile(): string {
    return `${this.fs.ApplicationDataDir}/appData.json`
  }

  get AppLogsFile(): string {
    return `${this.fs.ApplicationDataDir}/appLogs.json`
  }

  store = (state: unknown): Promise<void> => {
    this.stored = state
    return this.fs.saveJsonFile(this.AppDataFile, state)
  }
  /** Whether that is what was stored last, by whomever. */
  holds = (state: unknown): boolean => compareStructural(this.stored, state)
  load = (): Promise<unknown> => this.fs.loadJsonFile(this.AppDataFile)
  setAside = (): Promise<void> => this.fs.setAside(this.AppDataFile)
  forgetAside = (): void => {
    for (const file of [this.AppDataFile, this.AppLogsFile]) void this.fs.forgetAside(file)
  }
  storeLogs = (logs: unknown): Promise<void> => this.fs.saveJsonFile(this.AppLogsFile, logs)
  loadLogs = (): Promise<unknown> => this.fs.loadJsonFile(this.AppLogsFile)
}
