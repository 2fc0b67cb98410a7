/** The device's store for secrets. Writes happen in the order in which they were asked for. */
export interface Credentials {
  get(name: string): Promise<string | undefined>
  set(name: string, value: string): Promise<void>
  remove(name: string): Promise<void>
}
