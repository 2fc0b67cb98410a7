/*
 * Keeps the words typed for a new contact in four observable strings, which the field objects and
 * the draft methods share. `typed` takes out those that are not blank, and `typeAgain` puts them
 * back. `createContact` goes on from a validity check to trimming and `sendForm`, and closes the
 * form only after a truthy answer.
 */
import { action, actionBound, computed, makeObservable, observable } from 'mobx'
import { appProvider } from '../../core/appProvider'
import { strings } from '../../translations'
import type { Typed } from '../kit/EditDrafts'
import { fieldOf, firstNameFieldOf, lastNameFieldOf } from '../kit/fields'
import type { ProxyField } from '../kit/ProxyField'
import { SingleForm } from '../kit/SingleForm'

const members = ['firstName', 'lastName', 'phone', 'email'] as const

/** A new entry of the phone book. */
export class ContactCreateForm extends SingleForm {
  firstName = ''
  lastName = ''
  phone = ''
  email = ''
  readonly firstNameField = firstNameFieldOf(this)
  readonly lastNameField = lastNameFieldOf(this)
  readonly phoneField: ProxyField = fieldOf(this, 'phone')
  readonly emailField: ProxyField = fieldOf(this, 'email')

  constructor() {
    super()
    makeObservable(this, {
      firstName: observable,
      lastName: observable,
      phone: observable,
      email: observable,
      typed: computed,
      typeAgain: action,
      createContact: actionBound,
    })
  }

  get title(): string {
    return strings('contact.create')
  }

  protected get isWritten(): boolean {
    return this.typed.length > 0
  }

  get typed(): Typed {
    // Trimming only decides whether a text counts: " Ann " is kept with its spaces, and "  " is
    // left out.
    return members.flatMap(name => (this[name].trim() ? { name, value: this[name] } : []))
  }

  typeAgain(typed: Typed): void {
    // A member that `typed` does not name becomes empty, so no earlier text survives.
    for (const name of members) this[name] = typed.find(text => text.name === name)?.value ?? ''
  }

  get isValid(): boolean {
    // Phone and email have no say here, so a contact may lack both.
    return this.firstNameField.isValid && this.lastNameField.isValid
  }

  /** What is missing shows at its field. */
  async createContact(): Promise<void> {
    this.firstNameField.markAsDirty()
    this.lastNameField.markAsDirty()
    if (!this.isValid) return
    const { closeForm, createContact, sendForm } = appProvider.application
    // Gives a list of one or none: a blank phone is sent as [] and not as [''].
    const textsOf = (text: string) => (text.trim() ? [text.trim()] : [])
    const contact = {
      firstName: this.firstName.trim(),
      lastName: this.lastName.trim(),
      phoneNumbers: textsOf(this.phone),
      emailAddresses: textsOf(this.email),
    }
    if (await sendForm(this, () => createContact(contact))) closeForm(this)
  }
}
