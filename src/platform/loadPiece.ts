const RETRY = 3000

/** Loads a part of the application that a browser gets in a file of its own. Without a network it comes when there is one. */
export const loadPiece = <Piece>(load: () => Promise<Piece>): Promise<Piece> =>
  load().catch(async () => {
    await new Promise(later => setTimeout(later, RETRY))
    return loadPiece(load)
  })
