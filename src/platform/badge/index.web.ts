/**
 * Remembers the last count given and reports success each time.
 */
let shown = 0

export const setBadge = async (count: number): Promise<boolean> => {
  shown = count
  return true
}

export const shownBadge = (): number => shown
