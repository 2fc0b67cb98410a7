const memory = new Map<string, string>()

/** What the browser modules keep between two visits. Logic tests run without a browser and forget it. */
export const browserStorage: Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> =
  typeof localStorage === 'undefined'
    ? {
        getItem: name => memory.get(name) ?? null,
        setItem: (name, value) => void memory.set(name, value),
        removeItem: name => void memory.delete(name),
      }
    : localStorage
