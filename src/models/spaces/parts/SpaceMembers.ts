/*
 * Keeps the people of a space with their role and status, as observable entries that can be turned
 * back into server records.
 */
import { makeAutoObservable, observableRef } from 'mobx'
import type { SpaceMembershipRole, SpaceMembershipStatus, Wire } from '../../../api/ServerTypes'
import { EntityList } from '../../EntityList'

export class SpaceMember {
  id = ''
  role?: SpaceMembershipRole = undefined
  status?: SpaceMembershipStatus = undefined
  user?: Wire.User4Lists = undefined
  /** Their role is being changed. */
  isChanging = false

  constructor(record?: Wire.SpaceMembership) {
    // The user is held by reference: assigning another one is noticed by observers, but a change
    // inside the same object is not.
    makeAutoObservable(this, { user: observableRef }, { autoBind: true })
    if (record) this.setFromApi(record)
  }

  /**
   * A record replaces what was held, so a role, status or user it leaves out becomes undefined.
   * isChanging is local and stays as it is.
   */
  setFromApi({ id, role, status, user }: Wire.SpaceMembership): void {
    this.id = id
    this.role = role
    this.status = status
    this.user = user
  }

  setChanging(isChanging: boolean): void {
    this.isChanging = isChanging
  }

  serialize(): Wire.SpaceMembership {
    return { id: this.id, role: this.role, status: this.status, user: this.user }
  }
}

export class SpaceMembers extends EntityList<SpaceMember, Wire.SpaceMembership> {
  constructor(records?: readonly Wire.SpaceMembership[]) {
    super(() => new SpaceMember(), records)
  }

  serialize(): Wire.SpaceMembership[] {
    return this.list.map(member => member.serialize())
  }
}
