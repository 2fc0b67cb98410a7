/** What a link carries, with marks of the service that made it. */
export type LinkParams = Record<string, unknown>

export interface DeepLinks {
  /** Of the link that opened the application, if one did. */
  latestParams(): Promise<LinkParams>
  watch(listener: (params: LinkParams | undefined, error?: string) => void): () => void
  /** A short address that carries `data`. `identity` names what it leads to. */
  createLink(identity: string, data: Record<string, string>): Promise<string>
}
