/*
 * Holds a position that MobX can observe, and measures how far another one is from it. The
 * constructor, `setFromApi` and `clear` all go through `setPosition`, which leaves either both
 * coordinates known or both zero. `defined` builds on that and decides whether there is anything
 * to serialize or to measure from.
 */
import { makeAutoObservable } from 'mobx'

export interface Coordinates {
  latitude: number
  longitude: number
}

const EARTH_DIAMETER = 12_742_000
const toRadians = (degrees: number): number => (degrees * Math.PI) / 180

/** A position on the earth. Zero in either coordinate means that the position is not known. */
export class Location {
  latitude = 0
  longitude = 0

  constructor(latitude?: number, longitude?: number) {
    makeAutoObservable(this, {}, { autoBind: true })
    this.setPosition(latitude, longitude)
  }

  get defined(): boolean {
    return this.latitude !== 0 && this.longitude !== 0
  }

  setPosition(latitude?: number, longitude?: number): void {
    // A missing or zero half discards the other one, too: (52, 0) is kept as (0, 0).
    const known = Boolean(latitude && longitude)
    this.latitude = known ? Number(latitude) : 0
    this.longitude = known ? Number(longitude) : 0
  }

  setFromApi(position?: Partial<Coordinates>): void {
    this.setPosition(position?.latitude, position?.longitude)
  }

  serialize(): Coordinates | undefined {
    return this.defined ? { latitude: this.latitude, longitude: this.longitude } : undefined
  }

  clear(): void {
    this.setPosition()
  }

  /** In metres, along the surface. */
  distanceTo(other: Coordinates): number | undefined {
    // Plain coordinates have not been through `setPosition`, so their halves are checked one by
    // one.
    if (!this.defined || !other.latitude || !other.longitude) return undefined
    const [from, to] = [toRadians(this.latitude), toRadians(other.latitude)]
    const north = Math.sin((to - from) / 2) ** 2
    const east = Math.sin(toRadians(other.longitude - this.longitude) / 2) ** 2
    const haversine = north + Math.cos(from) * Math.cos(to) * east
    // The arc tangent gives half the angle between the places, so the factor is the diameter and
    // not the radius.
    return Math.atan2(Math.sqrt(haversine), Math.sqrt(1 - haversine)) * EARTH_DIAMETER
  }
}
