/*
 * Shows the brand requests screen when full, empty, loading and failed. Each sample owns a
 * filtered list that is built on its first render and then handed to the screen as a route
 * parameter.
 */
import type { ReactNode } from 'react'
import { addChat, connect, talk } from '../../components/chats/sampleChats'
import { appProvider } from '../../core/appProvider'
import type { Samples } from '../../dev/samples'
import { ChatsFilteredList } from '../../models/chats/ChatsFilteredList'
import { strings } from '../../translations'
import { BrandRequestsScreen } from './BrandRequestsScreen'

const screen = (prepare: (list: ChatsFilteredList) => void): (() => ReactNode) => {
  // Kept outside the component, so later renders get the same list, with the filter and archive
  // state the user has chosen in it.
  let list: ChatsFilteredList | undefined
  return () => {
    // Creation and preparation both wait for the first render, when the application is asked for
    // its model, and happen once, so the chats are not added again.
    if (!list) {
      list = new ChatsFilteredList(appProvider.application.model, [
        { id: 'BrandRequests', text: strings('common.all') },
        { id: 'NewBrandRequests', text: strings('brand.create.title') },
        { id: 'AmbassadorBrandRequests', text: strings('brand.join_ambassadors') },
      ])
      prepare(list)
    }
    return <BrandRequestsScreen route={{ params: { list } }} />
  }
}

export const samples: Samples = {
  BrandRequestsScreen: {
    full: screen(() => {
      addChat('a', { type: 'brand_ambassador_request', messages: talk.slice(0, 3), unread: 150 })
      addChat('b', { type: 'brand_request', messages: talk.slice(0, 2) })
      addChat('c', { type: 'brand_request', messages: talk.slice(0, 4), unread: 1 })
      addChat('d', { type: 'brand_request', messages: talk.slice(0, 1), unread: 1, data: { frozen: true } })
    }),
    empty: screen(() => connect(appProvider.application.model)),
    loading: screen(() => {}),
    failed: screen(list => list.setFailed(true)),
  },
}
