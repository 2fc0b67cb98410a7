import { action, makeObservable, observable } from 'mobx'
import type { SocialContentType, Wire } from '../../api/ServerTypes'
import type { Root } from '../../core/Root'
import { SocialCountersEntity } from './SocialCountersEntity'

/** The counters of everything that was loaded, by the id of the post or comment. */
export class SocialCountersList {
  readonly model: Root
  readonly byId = observable.map<string, SocialCountersEntity>([], { deep: false })

  constructor(model: Root) {
    this.model = model
    makeObservable(this, { addFromApi: action, clear: action })
  }

  get(id: string): SocialCountersEntity | undefined {
    return this.byId.get(id)
  }

  /** Zeros as long as nothing is known. */
  of(id: string, contentType: SocialContentType): SocialCountersEntity {
    return this.get(id) ?? new SocialCountersEntity(this.model, id, contentType)
  }

  addFromApi(id: string, record: Wire.EntitySocialStatus): SocialCountersEntity {
    const entity = this.get(id) ?? new SocialCountersEntity(this.model, id)
    this.byId.set(id, entity)
    entity.setFromApi(record)
    return entity
  }

  clear(): void {
    this.byId.clear()
  }
}
