/** A file from the web in a folder of its own. */
export interface Download {
  url: string
  remove(): void
}

export type DownloadFile = (address: string, name: string) => Promise<Download>
