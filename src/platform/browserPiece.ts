const RETRY = 3000

/** A large library that the start need not wait for. Without a network it comes when there is one. */
export const loadPiece = <Piece>(load: () => Promise<Piece>): Promise<Piece> =>
  load().catch(async () => {
    await new Promise(later => setTimeout(later, RETRY))
    return loadPiece(load)
  })
