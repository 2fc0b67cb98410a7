/*
 * Builds fields that edit a form's own text properties: getters read the form and setters write
 * the tidied text back, so the form holds the value. Plain fields go through fieldOf. Alias and
 * phone can show something that the form does not store, and the website is checked after it is
 * written, so these build their fields directly.
 */
import { isValidPhoneNumber } from 'libphonenumber-js'
import { strings } from '../../translations'
import { formatPhoneAsTyped, PHONE_DEFAULT_VALUE } from '../../utils/phoneNumber'
import { MENTION_DEFAULT_VALUE, validateAlias, validateEmail, validateWebsite } from '../../utils/validators'
import { ProxyField, type ProxyFieldOptions } from './ProxyField'

type Holder<Name extends string> = { [name in Name]: string }

interface Options extends Pick<ProxyFieldOptions<string>, 'validator'> {
  /** A key of the translations. */
  title?: string
  /** What becomes of the text that was typed. */
  adapt?(text: string): string
}

/** A field over one of its form's own texts. */
export const fieldOf = <Name extends string>(
  form: Holder<Name>,
  name: Name,
  { title, validator, adapt = text => text }: Options = {},
): ProxyField =>
  new ProxyField({
    getter: () => form[name],
    setter: text => {
      form[name] = adapt(text) as Holder<Name>[Name]
    },
    validator,
    title: title && strings(title),
  })

/**
 * Text of spaces alone counts as missing. As with the other validators here, undefined means that
 * nothing is wrong.
 */
export const required = (text: string) => (text.trim() ? undefined : strings('verification.require.error'))

export const firstNameFieldOf = (form: Holder<'firstName'>): ProxyField =>
  fieldOf(form, 'firstName', { title: 'profile.firstname', validator: required })

export const lastNameFieldOf = (form: Holder<'lastName'>): ProxyField =>
  fieldOf(form, 'lastName', { title: 'profile.lastname', validator: required })

/** Shows the alias with an "@", whatever the user types or deletes. */
export const aliasFieldOf = (form: Holder<'alias'>, isFixed: () => boolean = () => false): ProxyField => {
  const field = new ProxyField({
    getter: () => MENTION_DEFAULT_VALUE + form.alias,
    setter: alias => {
      // Drops every leading "@" and space, so "@@ anna " is stored as "anna". The getter puts the
      // prefix back.
      form.alias = alias.replace(/^[@\s]+/, '').trim()
    },
    validator: alias => (isFixed() ? undefined : validateAlias(alias)),
    title: strings('common.nickname'),
  })
  field.markAsClean()
  return field
}

export const emailFieldOf = (form: Holder<'email'>): ProxyField =>
  fieldOf(form, 'email', {
    title: 'common.mail',
    // An empty address passes, so the field is optional.
    validator: email => (email && !validateEmail(email) ? strings('verification.email.error') : undefined),
    adapt: email => email.trim(),
  })

/** What the server has stored already passes, even if it would not today. */
export const phoneFieldOf = (form: Holder<'phone'>, stored: () => string = () => ''): ProxyField => {
  // Text no longer than the default counts as no number and passes. Longer text has to be the
  // stored number or a valid one.
  const isWrong = (phone: string) =>
    phone.length > PHONE_DEFAULT_VALUE.length && phone !== stored() && !isValidPhoneNumber(phone)
  const field = new ProxyField({
    getter: () => form.phone || PHONE_DEFAULT_VALUE,
    setter: phone => {
      // A lone "+" is stored as an empty string, so the getter falls back to the default.
      form.phone = formatPhoneAsTyped(phone, form.phone).replace(/^\+$/, '')
    },
    validator: phone => (isWrong(phone) ? strings('verification.phone.error') : undefined),
    title: strings('common.phone'),
  })
  field.markAsClean()
  return field
}

/** Whether an address can be opened at all is for the system to say. */
export const websiteFieldOf = (form: Holder<'website'>, validator?: Options['validator']): ProxyField => {
  // The setter uses check, which is assigned only below, so nothing may be written before that.
  const field: ProxyField = new ProxyField({
    getter: () => form.website,
    setter: website => {
      form.website = website.trim()
      if (form.website) void check(form.website)
    },
    validator,
    title: strings('common.website.title'),
  })
  const check = async (website: string) => {
    // The checked text goes along with the error, since the field may hold another by the time the
    // answer comes.
    if (!(await validateWebsite(website))) field.setError(strings('verification.url.error'), website)
  }
  return field
}
