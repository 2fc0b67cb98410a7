/*
 * Provides the contacts screens in prepared states, as samples keyed by title and state. The list
 * samples write into the application's shared contactsController before the screen first renders,
 * whereas the new contact samples build a form of their own and pass it as a route parameter. Most
 * of the data comes from fill, whose index arithmetic spreads missing names, numbers, photos and
 * professions over the entries.
 */
import { runInAction } from 'mobx'
import { type ReactNode, useState } from 'react'
import { appProvider } from '../../core/appProvider'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { ContactCreateForm } from '../../models/contacts/ContactCreateForm'
import type { ContactsController } from '../../models/contacts/ContactsController'
import { locale } from '../../translations'
import { ContactCreateScreen } from './ContactCreateScreen'
import { ContactsScreen } from './ContactsScreen'

const photo = addressOf(require('../../../backend/media/people/02.jpg'))

/**
 * A list must not be empty, because fill picks from it by the remainder of its length.
 */
const names: Record<string, string[]> = {
  en: ['Emma Lind', 'Alexandra Featherstonehaugh-Cholmondeley', 'Daniel Moss', 'Amir Haddad'],
  ru: ['Анна Ким', 'Александра Константинопольская-Преображенская', 'Даниил Мох', 'Амир Хаддад'],
  ar: ['ليلى حداد', 'فاطمة الزهراء بنت عبد الرحمن بن محمد الأندلسي', 'دانيال موسى', 'أمير'],
}
/**
 * English has no entry here; fill supplies the English sentence when the lookup finds nothing.
 */
const professions: Record<string, string> = {
  ru: 'Фотограф, по воскресеньям учит рисовать детей и их родителей',
  ar: 'مصورة فوتوغرافية، تعلّم الرسم للأطفال وآبائهم أيام الأحد',
}

/** So many entries, of which some use the application. */
const fill = (contacts: ContactsController, entries: number, users: number) => {
  const known = names[locale] ?? names.en ?? []
  contacts.setPermission('granted')
  // With 12 entries and four names, entry 5 becomes the second name followed by " 5", entry 6 has
  // no first name, and entries 4 and 9 have no number. The number's last four digits start at
  // 1000, so 2000 entries end at 2999 and keep the same length.
  contacts.setPhoneContacts(
    Array.from({ length: entries }, (_, at) => ({
      id: `${at}`,
      firstName: at % 7 === 6 ? '' : `${known[at % known.length]}${at < known.length ? '' : ` ${at}`}`,
      lastName: '',
      phoneNumbers: at % 5 === 4 ? [] : [`+1202555${1000 + at}`],
      emailAddresses: [`${at}@post.example.com`],
    })),
  )
  // recordId repeats the id of a phone entry, which ties user0 to entry 0. Keep users at or below
  // entries, or some would point at records that do not exist.
  contacts.setRegisteredContacts(
    Array.from({ length: users }, (_, at) => ({ id: `user${at}`, recordId: `${at}` })),
  )
  // For four users, page 0 has just a photo, 1 just a profession, 2 neither and 3 both.
  for (let at = 0; at < users; at++) {
    const profession =
      at % 2 ? (professions[locale] ?? 'Photographer, teaches drawing to children on Sundays') : ''
    const avatar = at % 3 ? undefined : photo
    contacts.model.spaces.addFromApi({ id: `page${at}`, type: 'self_employed', avatar, profession })
    contacts.setPage(`user${at}`, `page${at}`)
  }
}

const Prepared = ({ prepare, children }: { prepare(c: ContactsController): void; children: ReactNode }) => {
  // The initializer runs during the first render, before the children render, so the screen starts
  // from the prepared state. Later renders do not repeat it. An effect would come too late for
  // that first render.
  useState(() => runInAction(() => prepare(appProvider.application.model.contactsController)))
  return children
}

const contacts =
  (prepare: (controller: ContactsController) => void = () => {}) =>
  () => (
    <Prepared prepare={prepare}>
      <ContactsScreen />
    </Prepared>
  )

const NewContact = ({ filled }: { filled?: boolean }) => {
  // Kept in state so that a new render does not replace the form and lose what was typed. The
  // unfilled form has its last name marked as dirty.
  const [form] = useState(() => {
    const next = new ContactCreateForm()
    if (filled) runInAction(() => Object.assign(next, { firstName: 'Emma', phone: '+1 202 555 0101' }))
    else next.lastNameField.markAsDirty()
    return next
  })
  return <ContactCreateScreen route={{ params: { form } }} />
}

export const samples: Samples = {
  Contacts: {
    empty: contacts(),
    loading: contacts(controller => controller.setLoading(true)),
    failed: contacts(controller => controller.setPermission('refusedForGood')),
    full: contacts(controller => fill(controller, 12, 4)),
  },
  'Contacts without an answer': {
    failed: contacts(controller => {
      fill(controller, 12, 0)
      controller.setFailed(true)
    }),
  },
  'Contacts search': {
    empty: contacts(controller => {
      // None of the names or mail addresses made by fill contains this search text.
      fill(controller, 12, 4)
      controller.setSearchString('Zz')
    }),
  },
  'Contacts of many': { full: contacts(controller => fill(controller, 2000, 300)) },
  'New contact': { failed: () => <NewContact />, full: () => <NewContact filled /> },
}
