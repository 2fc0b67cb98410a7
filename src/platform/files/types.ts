/** Text files in the application's own data directory. */
export interface Files {
  readonly dataDirectory: string
  exists(path: string): Promise<boolean>
  /** Undefined for a file that does not exist. */
  read(path: string): Promise<string | undefined>
  /** Replaces the whole file, with any missing directories, or leaves the old one. */
  write(path: string, content: string): Promise<void>
  /** Replaces `to`. */
  move(path: string, to: string): Promise<void>
  /** A file that does not exist is no failure. */
  remove(path: string): Promise<void>
}
