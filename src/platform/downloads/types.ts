/** A file from the web in a folder of its own. */
interface Download {
  url: string
  remove(): void
}

export type DownloadFile = (address: string, name: string) => Promise<Download>
