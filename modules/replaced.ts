/** Changes the source of a native project, and stops the build where an upgrade has changed it first. */
export const replaced = (source: string, from: string, to: string): string => {
  if (!source.includes(from)) throw new Error(`The native project has changed: it lacks ${from}`)
  return source.replace(from, to)
}
