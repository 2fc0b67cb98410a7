/**
 * Cleans one value that came over the wire. Nothing usable gives undefined, so that a missing or
 * strange member of a record reads as absent and never reaches a screen.
 */
export type Shape<T> = (value: unknown) => T | undefined
export type Of<S> = S extends Shape<infer T> ? T : never

/**
 * Ids and texts: the services send some ids as numbers, the application only knows texts. Whoever writes in a
 * browser sends the end of a line as two characters, and types it as one.
 */
export const text: Shape<string> = value => {
  if (typeof value === 'string') return value.includes('\r') ? value.replaceAll('\r\n', '\n') : value
  return typeof value === 'number' ? String(value) : undefined
}

export const number: Shape<number> = value => {
  const parsed = typeof value === 'string' && value.trim() ? Number(value) : value
  return typeof parsed === 'number' && Number.isFinite(parsed) ? parsed : undefined
}

export const flag: Shape<boolean> = value => (value == null ? undefined : Boolean(value))

/** Phones count on from a day that does not exist, and browsers find a date in almost any text. */
const isDate = (text: string): boolean => {
  const day = text.slice(0, 10)
  return String(new Date(`${day}T00:00:00Z`).toJSON()).slice(0, 10) === day
}

/** A moment. Some services write it as a date, others count milliseconds; the application reads dates. */
export const time: Shape<string> = value => {
  if (typeof value === 'string') return isDate(value) ? value : undefined
  const moment = new Date(number(value) ?? Number.NaN)
  return Number.isNaN(moment.getTime()) ? undefined : moment.toISOString()
}

/** Content whose form belongs to whoever wrote it. */
export const anything: Shape<unknown> = value => value ?? undefined

export const oneOf = <T extends string>(values: Record<string, T>): Shape<T> => {
  const known = new Set<unknown>(Object.values(values))
  return value => (known.has(value) ? (value as T) : undefined)
}

/** Elements that cannot be read are left out. */
export const list =
  <T>(item: Shape<T>): Shape<T[]> =>
  value =>
    Array.isArray(value) ? value.map(item).filter(element => element !== undefined) : undefined

type Fields = Record<string, Shape<unknown>>
type Members<F extends Fields> = { [K in keyof F]?: Of<F[K]> }

/** A record with any of its members. */
export const record = <F extends Fields>(fields: F): Shape<Members<F>> => {
  const shapes = Object.entries(fields)
  return value => {
    if (typeof value !== 'object' || value === null || Array.isArray(value)) return undefined
    const clean: Record<string, unknown> = {}
    for (const [name, shape] of shapes) {
      const member = shape((value as Record<string, unknown>)[name])
      if (member !== undefined) clean[name] = member
    }
    return clean as Members<F>
  }
}

/** A record that is worth nothing without its id. */
export const entity = <F extends Fields>(fields: F): Shape<Members<F> & { id: string }> => {
  const clean = record({ ...fields, id: text })
  return value => {
    const members = clean(value)
    return members?.id ? (members as Members<F> & { id: string }) : undefined
  }
}

/** For records that hold others of their own kind. */
export const later =
  <T>(shape: () => Shape<T>): Shape<T> =>
  value =>
    shape()(value)
