import { makeAutoObservable } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { fieldOf, required } from '../kit/fields'
import type { ProxyField } from '../kit/ProxyField'

/** A new entry of the phone book. */
export class ContactCreateForm {
  firstName = ''
  lastName = ''
  phone = ''
  email = ''
  loading = false
  readonly firstNameField: ProxyField = fieldOf(this, 'firstName', { validator: required })
  readonly lastNameField: ProxyField = fieldOf(this, 'lastName', { validator: required })
  readonly phoneField: ProxyField = fieldOf(this, 'phone')
  readonly emailField: ProxyField = fieldOf(this, 'email')

  constructor() {
    makeAutoObservable(
      this,
      { firstNameField: false, lastNameField: false, phoneField: false, emailField: false },
      { autoBind: true },
    )
  }

  get isValid(): boolean {
    return this.firstNameField.isValid && this.lastNameField.isValid
  }

  setLoading(loading: boolean): void {
    this.loading = loading
  }

  /** What is missing shows at its field. */
  async createContact(): Promise<void> {
    this.firstNameField.markAsDirty()
    this.lastNameField.markAsDirty()
    if (!this.isValid || this.loading) return
    const { createContact, leaverOfCurrent } = appProvider.application
    const leave = leaverOfCurrent()
    const textsOf = (text: string) => (text.trim() ? [text.trim()] : [])
    this.setLoading(true)
    const isStored = await createContact({
      firstName: this.firstName.trim(),
      lastName: this.lastName.trim(),
      phoneNumbers: textsOf(this.phone),
      emailAddresses: textsOf(this.email),
    })
    this.setLoading(false)
    if (isStored) leave()
  }
}
