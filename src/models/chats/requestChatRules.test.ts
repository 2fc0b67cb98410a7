/*
 * Runs chatViewOf through a table of request kinds and facts and compares a one-line sketch of
 * what stands below the messages. A row names the facts that hold; they are switched on over a
 * base where all are false, and footer joins the parts of the resulting view in screen order. The
 * whole string is compared, so an extra or misplaced part fails a row just as a missing one does.
 * A second table covers names and pictures, which the sketch leaves out.
 */
import { expect, test } from 'vitest'
import { type ChatFacts, type ChatView, chatViewOf } from './requestChatRules'

/**
 * Typed as ChatFacts, so a new required fact has to be given its neutral value here before the
 * tests compile.
 */
const nothing: ChatFacts = {
  isFrozen: false,
  isModerator: false,
  isSupport: false,
  isAuthor: false,
  isPending: false,
  isFromCommunity: false,
  isRequesterBanned: false,
  isRequesterDeleted: false,
  isSpaceBanned: false,
  isSpaceDeleted: false,
}

/** What stands below the messages, from top to bottom. */
const footer = ({ note, canWrite, warning, decisionText, decisions }: ChatView): string =>
  [
    note,
    canWrite && 'input',
    warning,
    decisionText,
    ...decisions.map(({ text, decision }) => `[${text}: ${decision}]`),
  ]
    .filter(Boolean)
    .join(' | ')

/**
 * The archive button has one text but three meanings: it accepts, declines or archives depending
 * on the kind of request. That is why footer prints the decision next to the text.
 */
const closed = 'space.request.closed.chat.description'
const waits = 'space.request.description.after'
const decline = '[common.decline: decline]'
const approve = '[common.approve: approve]'

/**
 * The second column holds field names of ChatFacts, separated by spaces. They are plain strings,
 * so the compiler does not catch a misspelt one. Rows with several facts fix which one wins: with
 * both the space and the requester banned, a moderator reads block.profile, yet the button is the
 * one for a banned space.
 */
const cases: [kind: string, facts: string, shown: string][] = [
  ['membership', 'isAuthor isPending', waits],
  ['membership', 'isAuthor', ''],
  ['membership', 'isPending', ''],

  ['brand_request', 'isAuthor', 'brand.request.description.after | input'],
  ['brand_request', 'isSupport', 'input | [common.archive.add: accept]'],
  ['brand_request', 'isAuthor isSpaceBanned', 'block.space'],
  ['brand_request', 'isSupport isSpaceBanned', `block.space | ${closed} | [common.archive.add: accept]`],
  ['brand_request', 'isFrozen isSupport isSpaceBanned', 'common.chat.archived | block.space'],

  ['brand_ambassador_request', 'isAuthor', `${waits} | input`],
  [
    'brand_ambassador_request',
    'isModerator',
    `input | ambassador.request.admin.description | ${decline} | ${approve}`,
  ],
  [
    'brand_ambassador_request',
    'isModerator isFromCommunity',
    `input | brand.space.request.admin.description | ${decline} | ${approve}`,
  ],
  [
    'brand_ambassador_request',
    'isModerator isRequesterBanned',
    `block.profile | space.request.block.space.description | ${decline}`,
  ],
  [
    'brand_ambassador_request',
    'isModerator isSpaceBanned',
    `block.space | ${closed} | [common.archive.add: decline]`,
  ],
  [
    'brand_ambassador_request',
    'isModerator isSpaceBanned isRequesterBanned',
    `block.profile | ${closed} | [common.archive.add: decline]`,
  ],
  ['brand_ambassador_request', 'isAuthor isSpaceBanned', 'block.space'],
  ['brand_ambassador_request', 'isAuthor isSpaceDeleted', 'space.deleted'],
  [
    'brand_ambassador_request',
    'isModerator isRequesterDeleted',
    `profile.deleted | ${closed} | [common.archive.add: decline]`,
  ],
  ['brand_ambassador_request', 'isFrozen isModerator isSpaceBanned', 'common.chat.archived'],

  ['space_admins', 'isAuthor', 'input'],
  ['space_admins', 'isModerator', 'input'],
  ['space_admins', 'isAuthor isSpaceBanned', `block.space | ${closed} | [common.archive.add: archive]`],
  [
    'space_admins',
    'isModerator isRequesterDeleted',
    `profile.deleted | ${closed} | [common.archive.add: archive]`,
  ],
  ['space_admins', 'isModerator isRequesterBanned isSpaceDeleted', 'block.profile'],
  ['space_admins', 'isAuthor isSpaceDeleted', 'space.deleted'],
  ['space_admins', 'isFrozen isAuthor isSpaceBanned', 'common.chat.archived'],
]

test.each(cases)('%s with %s shows %s', (kind, names, shown) => {
  // 'isAuthor isPending' becomes { isAuthor: true, isPending: true }, and being spread last it
  // overrides the false values of the base.
  const facts = { ...nothing, ...Object.fromEntries(names.split(' ').map(name => [name, true])) }
  expect(footer(chatViewOf(kind, facts))).toBe(shown)
})

// Administrators of a space stay unnamed to anyone but a moderator, and pictures in a brand
// request lead to pages only for support.
test.each([
  ['space_admins', {}, 'none', false],
  ['space_admins', { isModerator: true }, 'links', true],
  ['brand_request', {}, 'plain', true],
  ['brand_request', { isSupport: true }, 'links', true],
  ['brand_ambassador_request', {}, 'links', true],
])('who writes in %s, for %o', (kind, facts, avatars, showsNames) => {
  expect(chatViewOf(kind, { ...nothing, ...facts })).toMatchObject({ avatars, showsNames })
})
