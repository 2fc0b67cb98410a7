import type { Wire } from '../../api/ServerTypes'
import type { PhoneContact } from '../../platform/contacts/types'
import { strings } from '../../translations'
import { fullName } from '../../utils/fullName'
import type { GlyphName } from '../../utils/glyphs'
import type { Space } from '../spaces/Space'

const nameOf = ({ firstName, lastName }: { firstName?: string; lastName?: string } = {}): string =>
  fullName(firstName, lastName)

/** One row of the contacts: an entry of the phone book, the user of the application behind it, or both. */
export class UserContact {
  readonly recordId: string
  readonly phoneContact?: PhoneContact
  readonly registeredContact?: Wire.MatchedContact
  readonly avatarDummyIcon: GlyphName = 'user'
  private readonly pageOf?: (userId: string) => Space | undefined

  constructor(
    recordId: string,
    phoneContact?: PhoneContact,
    registeredContact?: Wire.MatchedContact,
    pageOf?: (userId: string) => Space | undefined,
  ) {
    this.recordId = recordId
    this.phoneContact = phoneContact
    this.registeredContact = registeredContact
    this.pageOf = pageOf
  }

  /** The user's own page, once it has been read. */
  get space(): Space | undefined {
    return this.registeredContact && this.pageOf?.(this.registeredContact.id)
  }

  /** People know each other by the names that they have written down themselves. */
  get displayName(): string {
    const { phoneNumbers = [], emailAddresses = [] } = this.phoneContact ?? {}
    return (
      nameOf(this.phoneContact) ||
      nameOf(this.registeredContact) ||
      this.space?.name ||
      phoneNumbers[0] ||
      emailAddresses[0] ||
      'unknown'
    )
  }
}

/** Stands above everybody else and shares the user's own link. */
export class InviteUserContact extends UserContact {
  override readonly avatarDummyIcon = 'share'

  constructor() {
    super('')
  }

  override get displayName(): string {
    return strings('invitation.share ')
  }
}
