/*
 * Lists the categories and lets those in charge of a space add or change its tabs. Both writing
 * routes call checkCharge before they alter the stored tab.
 */
import { TabType } from '../../src/api/records/enumerations.ts'
import type * as Wire from '../../src/api/records/index.ts'
import { anything, flag, oneOf, record, text } from '../../src/api/records/shape.ts'
import { data, invalid, notFound } from '../http/answers.ts'
import { forUsers } from '../http/router.ts'
import { find } from '../state.ts'
import { checkCharge } from './spaces.ts'

const Body = record({ tab: record({ type: oneOf(TabType), visible: flag, data: anything, space_id: text }) })

export const tabRoutes = forUsers('/core/api/v1', {
  'GET /categories': ({ state }) => data(state.categories),

  'POST /tabs': ({ backend, state, json, user }) => {
    const tab = Body(json)?.tab
    if (!tab?.type) throw invalid({ type: 'is invalid' })
    checkCharge(state, tab.space_id, user)
    // A space has one tab of a kind.
    const known = state.tabs.find(({ space_id, type }) => space_id === tab.space_id && type === tab.type)
    // A known tab is overwritten in place and keeps its id, so posting the same type twice leaves
    // one tab; only a new one has to be pushed.
    const stored: Wire.Tab = Object.assign(known ?? { id: backend.newId() }, tab)
    if (!known) state.tabs.push(stored)
    return data(stored)
  },

  'PATCH /tabs/:id': ({ state, params, json, user }) => {
    const tab = find(state, 'tabs', params.id)
    if (!tab) throw notFound()
    checkCharge(state, tab.space_id, user)
    // Only these two fields are taken from the body, so a tab can't change its type or move to
    // another space. An omitted field keeps its value.
    const { visible = tab.visible, data: content = tab.data } = Body(json)?.tab ?? {}
    return data(Object.assign(tab, { visible, data: content }))
  },
})
