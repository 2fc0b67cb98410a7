import { SpaceAccessType, SpaceType, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import { type SpaceData, SpaceForm } from './SpaceForm'

/** What somebody who signs up as a business tells of it. */
export class VerificationSpaceForm extends SpaceForm {
  get title(): string {
    return strings('space.add')
  }

  /** The page alone is no account: as long as that is not set up, all of it may have to be sent again. */
  override get hasChanges(): boolean {
    return super.hasChanges || !this.isNewSpace
  }

  /** The name is that of a person. */
  setDataFromSocial(data?: { avatar?: string }): void {
    if (data?.avatar && !this.avatar) this.avatarField.setValue(data.avatar)
  }

  protected async saveSpace(changes: Partial<SpaceData>, space: SpaceData): Promise<void> {
    const { createOwnSpace, findBusinessSpace, updateSpace } = appProvider.application
    if (!this.isNewSpace) return updateSpace(this.id, this.export(changes))
    const data = { ...this.export(space), type: SpaceType.Community }
    const earlier = await findBusinessSpace()
    if (earlier) {
      await updateSpace(earlier.id, data)
      // It may be a person's, whose phone is no concern of the guests of a business.
      this.contactsRecord.setHeld({})
    }
    const made = { ...data, access_type: SpaceAccessType.Public, enabled: false }
    this.setCreated(earlier ?? (await createOwnSpace(made, findBusinessSpace)))
  }

  async saveProfile(): Promise<string> {
    for (const record of this.records) await record.save()
    await appProvider.application.createAbsentSpaceTabs(this.id)
    return this.id
  }

  get user4Export(): Wire.User4Export {
    return { first_name: '', last_name: '', avatar: this.avatar }
  }

  async onCreate(): Promise<void> {
    this.markIsDirty()
    if (this.isValid) await appProvider.application.signUp(this)
    this.scrollToError()
  }
}
