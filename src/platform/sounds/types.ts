export interface Sound {
  /** From its beginning, unless it plays already. */
  play(): void
  stop(): void
}
