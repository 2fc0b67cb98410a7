import { makeAutoObservable, observableRef } from 'mobx'
import type { SpaceMembershipRole, SpaceMembershipStatus, Wire } from '../../../api/ServerTypes'

/** What the viewer is in one space. */
export class SpaceMembership {
  id = ''
  user?: Wire.User4Lists = undefined
  /** The chat of the request to join. */
  getstreamChatId = ''
  role?: SpaceMembershipRole = undefined
  status?: SpaceMembershipStatus = undefined
  /** The user has asked to join or to leave, and the server has not answered yet. */
  isChanging = false

  constructor(record?: Wire.SpaceMembership) {
    makeAutoObservable(this, { user: observableRef }, { autoBind: true })
    this.setFromApi(record)
  }

  setFromApi(record?: Wire.SpaceMembership): void {
    if (!record) return
    this.id = record.id
    this.user = record.user
    this.getstreamChatId = record.getstream_chat_id ?? ''
    this.role = record.role
    this.status = record.status
  }

  setStatus(status: SpaceMembershipStatus): void {
    this.status = status
  }

  setChanging(isChanging: boolean): void {
    this.isChanging = isChanging
  }

  serialize(): Wire.SpaceMembership {
    return { id: this.id, user: this.user, role: this.role, status: this.status }
  }

  clear(): void {
    this.setFromApi({ id: '' })
  }
}
