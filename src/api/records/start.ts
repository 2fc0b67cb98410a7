/*
 * Describes the answer on updates: whether one is available, and its type.
 */
import { VersionTypesEnum } from './enumerations.ts'
import { flag, type Of, oneOf, record } from './shape.ts'

export const AppUpdate = record({ update_available: flag, detail: record({ type: oneOf(VersionTypesEnum) }) })
export type AppUpdate = Of<typeof AppUpdate>
