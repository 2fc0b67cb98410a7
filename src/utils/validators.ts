import { links } from '../platform/links'
import { strings } from '../translations'

/** What every alias begins with; alone it stands for no alias. */
export const MENTION_DEFAULT_VALUE = '@'
/** The shortest alias, its "@" included. */
const MENTION_MIN_LENGTH = 4

/** The rules of an alias. The first that fails names the error. */
const aliasRules: [broken: (alias: string) => boolean, error: string][] = [
  [alias => !alias || alias === MENTION_DEFAULT_VALUE, 'verification.require.error'],
  [alias => !/^@[\w.]+$/.test(alias), 'nickname.rules'],
  [alias => alias.length < MENTION_MIN_LENGTH, 'nickname.length'],
  [alias => /^@\d+$/.test(alias), 'nickname.numbers.error'],
  [alias => !/^@[a-z\d]/i.test(alias), 'nickname.start.error'],
  [alias => !/\w$/.test(alias), 'nickname.end.error'],
]

export const validateAlias = (alias: string): string | undefined => {
  const error = aliasRules.find(([broken]) => broken(alias))?.[1]
  return error && strings(error)
}

/** Written so that no text, however long, takes more than one pass. */
export const validateEmail = (text: string): boolean =>
  /^[\w+]+([.-][\w+]+)*@\w+([.-]\w+)*\.\w{2,}$/.test(text)

/** Whether the system can open the address. Most systems say so of any text, so it has to name a host, too. */
export const validateWebsite = async (text: string): Promise<boolean> => {
  const address = /^https?:\/\//i.test(text) ? text : `https://${text}`
  return /^https?:\/\/[^\s/]\S*$/i.test(address) && links.canOpen(address)
}

export const checkFileIsVideo = (name: string): boolean => /\.(mov|avi|wmv|flv|3gp|mp4|mpg)$/i.test(name)
