/*
 * Checks the rules of a space's page as one table: each row builds a space and some facts, runs
 * them through the rules and compares a single line of text. Rows differ in who looks, what the
 * space holds and how loading it went.
 */
import { beforeEach, expect, test } from 'vitest'
import type { Wire } from '../../api/ServerTypes'
import { startApplication } from '../../core/applicationForTests'
import { Space } from '../spaces/Space'
import {
  getTabsList,
  membershipAction,
  type PageFacts,
  pageBar,
  pageVariant,
  shownTab,
} from './spacePageRules'

// Every row gets a new application whose user owns the space 'me', so a row with that id is the
// user's own page.
beforeEach(() => {
  const { model } = startApplication()
  model.profile.setFromApi({ id: '1', profile_space_id: 'me' })
})

const contacts: Wire.Tab = { id: 'c', type: 'contacts', data: { email: 'bread@bakery.example' } }
const described = { description: 'Bread and books' }
const person = { type: 'self_employed', is_public: true } as const
/**
 * Differs from the person above only in not being public, so those rows show what privacy alone
 * changes.
 */
const hidden = { ...person, is_public: false }
const place = { type: 'community' } as const
const as = (role: 'owner' | 'admin' | 'member') => ({
  ...place,
  membership: { id: '1', role, status: 'accepted' as const },
})
/**
 * A request that is open or turned down carries no role, unlike a membership that was accepted.
 */
const asked = (status: 'processing' | 'rejected') => ({ ...place, membership: { id: '1', status } })
const posts = { hasPosts: true }

/**
 * The first entry only names the test. In the last, brackets mark the tab that is shown, and what
 * follows the semicolon is the action, left out when there is none, as for an owner.
 */
type Row = [who: string, record: Partial<Wire.Space>, facts: Partial<PageFacts>, page: string]

/** The page's variant, its bar, its tabs with the one that is shown first, and what the visitor can do. */
test.each<Row>([
  ['oneself', { ...person, id: 'me', tabs: [contacts] }, {}, 'full, own: [posts]'],
  ['oneself with interests', { ...person, id: 'me' }, { hasInterests: true }, 'full, own: [posts] info'],
  ['a person', { ...person, ...described }, posts, 'full, person: [posts] info; join'],
  ['a person without posts', { ...person, ...described }, {}, 'full, person: [info]; join'],
  ['a person who shows nothing', person, {}, 'empty, person: ; join'],
  ['a private person', hidden, posts, 'private, person: [posts]; join'],
  ['a person on the way', hidden, { ...posts, isAwaited: true }, 'full, person: [posts]; join'],
  ['a private friend', { ...hidden, is_favorite: true }, posts, 'full, person: [posts]; join'],
  ['a banned person', { ...person, is_banned: true, deleted: true }, {}, 'banned, blockedPerson: ; join'],
  ['a deleted person', { ...person, deleted: true }, {}, 'deleted, deletedPerson: ; join'],
  [
    'a guest',
    { ...place, ...described, tabs: [contacts] },
    posts,
    'full, place: [posts] info contacts; join',
  ],
  ['a guest who was turned down', asked('rejected'), posts, 'full, place: [posts]; join'],
  ['a guest who has asked', asked('processing'), posts, 'full, place: [posts]; cancel'],
  ['a member', as('member'), posts, 'full, place: [posts]; chat'],
  ['an admin of a new place', as('admin'), {}, 'full, place: [posts]; chat'],
  ['the owner of a new place', as('owner'), {}, 'full, place: [posts]'],
  ['no posts', { ...place, ...described, tabs: [contacts] }, {}, 'full, place: info [contacts]; join'],
  ['a description alone', { ...place, ...described }, {}, 'empty, place: [info]; join'],
  ['a banned place', { ...place, is_banned: true }, {}, 'banned, blockedPlace: ; join'],
  ['a deleted place', { ...place, deleted: true }, posts, 'deleted, deletedPlace: [posts]; join'],
  ['a place that is gone', place, { isGone: true }, 'deleted, deletedPlace: ; join'],
  ['a place that is closed', place, { isClosed: true }, 'private, place: ; join'],
  ['a place out of reach', place, { hasFailed: true }, 'failed, place: ; join'],
])('%s', (_, record, facts, page) => {
  // Every fact is false unless the row says otherwise, so a row lists just what it is about. The
  // record is spread after the id, which lets 'me' replace '5'.
  const seen: PageFacts = {
    space: new Space({ id: '5', ...record }),
    isAwaited: false,
    hasFailed: false,
    isGone: false,
    isClosed: false,
    hasPosts: false,
    hasInterests: false,
    ...facts,
  }
  // Posts are asked for first, but another tab is shown where they are not offered: with a
  // description and contacts but no posts, the tabs are info and contacts, and contacts is shown.
  const shown = shownTab(seen, 'posts')
  const tabs = getTabsList(seen).map(({ id }) => (id === shown ? `[${id}]` : id))
  const action = membershipAction(seen.space)
  // With no tabs, nothing stands between the colon and the semicolon but a space, as in 'empty,
  // person: ; join'.
  expect(`${pageVariant(seen)}, ${pageBar(seen)}: ${tabs.join(' ')}${action ? `; ${action}` : ''}`).toBe(page)
})
