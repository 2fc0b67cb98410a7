import { makeAutoObservable, observable } from 'mobx'
import type { Wire } from '../../api/ServerTypes'

/** Who wants to join the spaces that the user manages. */
export class SpaceJoinRequestsList {
  readonly byId = observable.map<string, Wire.SpaceJoinRequest>([], { deep: false })
  loading = false

  constructor() {
    makeAutoObservable(this, {}, { autoBind: true })
  }

  get count(): number {
    return this.byId.size
  }

  setFromApi(requests: readonly Wire.SpaceJoinRequest[]): void {
    this.byId.replace(requests.map(request => [request.id, request]))
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  clear(): void {
    this.byId.clear()
    this.loading = false
  }
}
