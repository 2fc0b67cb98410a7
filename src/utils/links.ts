import { appProvider } from '../core/appProvider'
import { APP_ADDRESS_WITH_PLATFORM } from '../core/config'
import { links } from '../platform/links'
import { strings } from '../translations'
import { getCountry } from '../translations/countries'

/** Addresses come from other users too: any other scheme could run a script or start an application. */
const isAllowed = (address: string): boolean =>
  /^(https?|tel|mailto):/i.test(address) || address === APP_ADDRESS_WITH_PLATFORM

/** Opens an address outside the application, or says that it could not. */
export const checkUrlAndOpen = async (address: string | undefined): Promise<void> => {
  const trimmed = address?.trim() ?? ''
  try {
    if (!isAllowed(trimmed)) throw new Error('No address to open')
    await links.open(trimmed)
  } catch {
    appProvider.application.showSnackMessage(strings('verification.link.error'))
  }
}

/** People write the address of their website without a scheme. */
export const openWebsite = async (website: string): Promise<void> => {
  if (website) await checkUrlAndOpen(/^https?:/i.test(website) ? website : `http://${website}`)
}

/** People write phone numbers with blanks, which phones do not dial, and often without their country. */
export const dial = ({ country_code = '', number = '' }: { country_code?: string; number?: string }) => {
  const digits = number.replace(/\s/g, '')
  const dialCode = digits.startsWith('+') ? '' : (getCountry(country_code)?.dialCode ?? '')
  return checkUrlAndOpen(`tel:${dialCode}${digits}`)
}
