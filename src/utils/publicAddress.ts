import { LOCAL_BACKEND } from '../core/config'

/** A name without a dot is looked for in the network around the device, and so are these. */
const LOCAL_NAME = /^[^.]*$|\.(localhost|local|internal|lan|home|arpa)$/
/** The device itself, the networks around it, and what reaches many devices at once. */
const LOCAL_NUMBER =
  /^(0|10|127|22[4-9]|2[3-5]\d|169\.254|172\.(1[6-9]|2\d|3[01])|192\.168|192\.0\.0|198\.1[89]|100\.(6[4-9]|[7-9]\d|1[01]\d|12[0-7]))\./
/** Of the long numbers these belong to the web. The two exceptions hold a short one. */
const PUBLIC_LONG_NUMBER = /^\[(?!2002:|2001:0?:)[23][\da-f]{3}:/

const isPublic = (host: string): boolean => {
  if (host.startsWith('[')) return PUBLIC_LONG_NUMBER.test(host)
  return !(/^[\d.]+$/.test(host) ? LOCAL_NUMBER : LOCAL_NAME).test(host)
}

const parse = (address: string, base?: string): URL | undefined =>
  URL.canParse(address, base) ? new URL(address, base) : undefined

/**
 * A web address that a stranger wrote, in the one way to write it, if it leads out into the web. None of what is in
 * the network around the device, such as its router, may be asked for anything because somebody wrote a post.
 */
export const publicAddress = (address: string): string | undefined => {
  const url = parse(address)
  if (!url || !isOfWeb(url)) return undefined
  return isPublic(url.hostname.replace(/\.$/, '')) || url.origin === LOCAL_BACKEND ? url.href : undefined
}

const isOfWeb = ({ protocol }: URL): boolean => /^https?:$/.test(protocol)

/** Stands for the application, whose own pictures go by no more than their paths. */
const OWN = 'http://own.invalid'
/** Every system fails to show what is there, and asks nobody for it. */
const NOWHERE = 'data:,'

/** Where a picture may be had from. Strangers write such addresses too, in chats and on the pages behind links. */
export const pictureAddress = (address: string): string => {
  const url = parse(address, OWN)
  if (url && (!isOfWeb(url) || url.origin === OWN)) return address
  return (url && publicAddress(url.href)) ?? NOWHERE
}
