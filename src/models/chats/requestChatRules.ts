import { GetStreamChannelType } from './chatKinds'

/** What there is to know about a request and about the one who looks at its chat. */
export interface ChatFacts {
  /** Decided or archived. */
  isFrozen: boolean
  /** The reader is of the side that decides. */
  isModerator: boolean
  /** The reader works for Borvanite. */
  isSupport: boolean
  /** The reader has made the request. */
  isAuthor: boolean
  /** The request to join still waits for an answer. */
  isPending: boolean
  /** A community asks, not a person. */
  isFromCommunity: boolean
  isRequesterBanned: boolean
  isRequesterDeleted: boolean
  isSpaceBanned: boolean
  isSpaceDeleted: boolean
}

/** What a button does with the request. */
export type Decision = 'accept' | 'approve' | 'decline' | 'archive'

/** What stands around the messages; every text is a key. */
export interface ChatView {
  /** For whoever waits. */
  note?: string
  /** Why nobody can write. */
  warning?: string
  canWrite: boolean
  decisionText?: string
  /** The last one is the main one. */
  decisions: { text: string; decision: Decision }[]
  /** Messages of others say who wrote them. */
  showsNames: boolean
  /** Pictures of those who write, which may lead to their pages. */
  avatars: 'none' | 'plain' | 'links'
}

const decline = { text: 'common.decline', decision: 'decline' } as const
const approve = { text: 'common.approve', decision: 'approve' } as const
const toArchive = (decision: Decision) => ({ text: 'common.archive.add', decision })

const CLOSED = 'space.request.closed.chat.description'
const ARCHIVED = 'common.chat.archived'

/** Why nobody answers any more. */
const endOf = (facts: ChatFacts): string | undefined => {
  const reasons: [boolean, string][] = [
    [facts.isRequesterBanned, 'block.profile'],
    [facts.isSpaceBanned, 'block.space'],
    [facts.isRequesterDeleted, 'profile.deleted'],
    [facts.isSpaceDeleted, 'space.deleted'],
  ]
  return reasons.find(([holds]) => holds)?.[1]
}

/** What stands in a chat that is open. */
type Rule = (facts: ChatFacts) => Partial<ChatView>

const rules: Partial<Record<string, Rule>> = {
  [GetStreamChannelType.Membership]: ({ isPending, isAuthor }) => ({
    canWrite: false,
    note: isPending && isAuthor ? 'space.request.description.after' : undefined,
  }),

  [GetStreamChannelType.BrandRequest]: ({ isSupport, isSpaceBanned }) => ({
    canWrite: !isSpaceBanned,
    warning: isSpaceBanned ? 'block.space' : undefined,
    note: isSpaceBanned || isSupport ? undefined : 'brand.request.description.after',
    decisionText: isSupport && isSpaceBanned ? CLOSED : undefined,
    decisions: isSupport ? [toArchive('accept')] : [],
  }),

  [GetStreamChannelType.BrandAmbassadorRequest]: facts => {
    const { isModerator, isRequesterBanned, isRequesterDeleted, isSpaceBanned, isSpaceDeleted } = facts
    const warning = endOf(facts)
    const view: Partial<ChatView> = { canWrite: !warning, warning }
    const isSpaceGone = isSpaceBanned || isSpaceDeleted
    if (!isModerator) return { ...view, note: isSpaceGone ? undefined : 'space.request.description.after' }
    if (isSpaceDeleted) return view
    const closing = { ...view, decisionText: CLOSED, decisions: [toArchive('decline')] }
    if (isSpaceBanned) return closing
    if (isRequesterBanned)
      return { ...view, decisionText: 'space.request.block.space.description', decisions: [decline] }
    if (isRequesterDeleted) return closing
    const asks = facts.isFromCommunity ? 'brand.space.request' : 'ambassador.request'
    return { ...view, decisionText: `${asks}.admin.description`, decisions: [decline, approve] }
  },

  [GetStreamChannelType.SpaceAdministration]: facts => {
    const warning = endOf(facts)
    const canArchive = warning && !facts.isSpaceDeleted
    return {
      canWrite: !warning,
      warning,
      decisionText: canArchive ? CLOSED : undefined,
      decisions: canArchive ? [toArchive('archive')] : [],
    }
  },
}

/** A closed chat can only be read, and says so. */
const frozen = (type: string, { isSpaceBanned }: ChatFacts): Partial<ChatView> => ({
  canWrite: false,
  note: ARCHIVED,
  warning: isSpaceBanned && type === GetStreamChannelType.BrandRequest ? 'block.space' : undefined,
})

/** Administrators write for their space: only they read each other's names. */
const peopleOf = (type: string, { isModerator, isSupport }: ChatFacts) => {
  if (type === GetStreamChannelType.SpaceAdministration)
    return { showsNames: isModerator, avatars: isModerator ? 'links' : 'none' } as const
  const leadsToPages = type !== GetStreamChannelType.BrandRequest || isSupport
  return { showsNames: true, avatars: leadsToPages ? 'links' : 'plain' } as const
}

/** Everything that a chat of a request shows beside its messages. */
export const chatViewOf = (type: string, facts: ChatFacts): ChatView => ({
  canWrite: true,
  decisions: [],
  ...peopleOf(type, facts),
  ...(facts.isFrozen ? frozen(type, facts) : rules[type]?.(facts)),
})
