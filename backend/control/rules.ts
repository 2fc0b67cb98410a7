import { number, oneOf, record, text } from '../../src/api/records/shape.ts'

/** How the next matching requests are to be answered. */
export interface Rule {
  /** Any method, unless given. */
  method?: string
  /** Without the query; "*" stands for any characters. */
  path: string
  /** How many requests the rule answers; 0 means all. */
  times: number
  /** Milliseconds that the request is on its way; what it changes is stored only then. */
  hold: number
  /** Milliseconds that the answer is held back; what the request changes is stored at once. */
  delay: number
  status?: number
  body?: unknown
  headers?: Record<string, string>
  /** Breaks the connection before or after the request's change is stored, or at once while the server still works. */
  drop?: 'before' | 'after' | 'meanwhile'
}

const When = { before: 'before', after: 'after', meanwhile: 'meanwhile' } as const
const members = {
  method: text,
  path: text,
  times: number,
  hold: number,
  delay: number,
  status: number,
  drop: oneOf(When),
}
const Members = record(members)

/** Reads a rule, or says what is wrong with it: a misspelt rule would let a test pass for nothing. */
export const readRule = (given: object): Rule | string => {
  const { headers, body, ...plain } = given as Partial<Rule>
  const rule = Members(plain) ?? {}
  if (!rule.path?.startsWith('/')) return 'A rule needs a "path" that begins with "/"'
  const wrong = Object.keys(plain).find(name => rule[name as keyof typeof rule] === undefined)
  if (wrong)
    return wrong in members
      ? `"${wrong}" has no usable value`
      : `A rule has no "${wrong}"; it has ${Object.keys(members).join(', ')}, body, headers`
  const { path, method, times = 1, hold = 0, delay = 0 } = rule
  return { ...rule, path, method: method?.toUpperCase(), times, hold, delay, headers, body }
}

const matches = (rule: Rule, method: string, path: string): boolean => {
  if (rule.method && rule.method !== method) return false
  const pieces = rule.path.split('*').map(piece => piece.replace(/[\\^$.+?()[\]{}|]/g, '\\$&'))
  return new RegExp(`^${pieces.join('.*')}$`).test(path)
}

export class Rules {
  private rules: { rule: Rule; left: number }[] = []

  add(rule: Rule): void {
    this.rules.push({ rule, left: rule.times || Number.POSITIVE_INFINITY })
  }

  clear(): void {
    this.rules = []
  }

  /** The oldest rule that fits a request, which is thereby used once. */
  take(method: string, path: string): Rule | undefined {
    const found = this.rules.find(({ rule }) => matches(rule, method, path))
    if (!found) return undefined
    found.left -= 1
    if (!found.left) this.rules = this.rules.filter(other => other !== found)
    return found.rule
  }
}
