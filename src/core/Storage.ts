/** File access as the state files need it. */
export interface IFs {
  readonly ApplicationDataDir: string
  saveJsonFile(path: string, value: unknown): Promise<void>
  loadJsonFile(path: string): Promise<unknown>
}

/** The two files that outlive the process. */
export class Storage {
  private readonly fs: IFs

  constructor(fs: IFs) {
    this.fs = fs
  }

  get AppDataFile(): string {
    return `${this.fs.ApplicationDataDir}/appData.json`
  }

  get AppLogsFile(): string {
    return `${this.fs.ApplicationDataDir}/appLogs.json`
  }

  store = (state: unknown): Promise<void> => this.fs.saveJsonFile(this.AppDataFile, state)
  load = (): Promise<unknown> => this.fs.loadJsonFile(this.AppDataFile)
  storeLogs = (logs: unknown): Promise<void> => this.fs.saveJsonFile(this.AppLogsFile, logs)
  loadLogs = (): Promise<unknown> => this.fs.loadJsonFile(this.AppLogsFile)
}
