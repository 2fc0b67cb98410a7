/*
 * Draws the list of decisions, single decisions, the complaint form and the support form. Samples
 * that read the shared complaints store are wrapped in `Stored`, which changes the store after
 * mounting, while the forms are created in component state. The samples of single decisions all
 * load the same records and differ only in the id they open.
 */
import { runInAction } from 'mobx'
import { type ReactNode, useEffect, useState } from 'react'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { ComplaintForm } from '../../models/complaints/ComplaintForm'
import type { Complaints } from '../../models/complaints/Complaints'
import { SupportForm } from '../../models/complaints/SupportForm'
import { ComplainScreen } from './ComplainScreen'
import { CreateComplainScreen } from './CreateComplainScreen'
import { FeedBackScreen } from './FeedBackScreen'
import { SupportScreen } from './SupportScreen'

const cover = addressOf(require('../../../backend/media/places/lake_cover.jpg'))
const date = '2027-01-01T10:00:00Z'

const bakery = { id: '5', type: 'community', name: 'The small bakery at the corner' } as const
const person = { id: '6', type: 'self_employed', name: 'Bartholomew Featherstonehaugh' } as const
const post = {
  id: '7',
  author: 'Emma Lindqvist',
  description:
    'Fresh buns every morning from seven, and on Sundays from eight. Come early: there are never enough.',
  cover,
  data: { date },
}
/**
 * The order matters: `decided` makes the ids from the positions, and the samples below open
 * records by those ids. A record put in the middle would shift all that follow it.
 */
const records: Omit<Wire.Complaint, 'id'>[] = [
  { type: 'spam', is_author: true, space: bakery },
  { type: 'insult', post },
  { type: 'fraud', is_viewed: true, space: bakery },
  { type: 'violence', is_viewed: true, chat: { id: '1', name: 'Lindhaven Runners' } },
  { type: 'abuse', is_viewed: true, is_author: true, space: person },
  { type: 'abuse', space: person },
]

const decided = (complaints: Complaints) => {
  // Positions start at 0 and ids at 1, so the first record becomes '1' and the sixth '6'. The
  // record is spread last, so it could replace the common resolution or date.
  for (const [at, record] of records.entries())
    complaints.addFromApi({ id: `${at + 1}`, resolution: 'approved', approved_at: date, ...record })
}

interface StoredProps {
  prepare?: (complaints: Complaints) => void
  children: ReactNode
}

/**
 * Prepares the store in an effect, so the children are first drawn from the store as it was and
 * follow the change as observers. `runInAction` makes the changes one batch. Its result is also
 * the result of the effect, so `prepare` must return nothing, or React would take that for a
 * cleanup.
 */
const Stored = ({ prepare, children }: StoredProps) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: prepares once
  useEffect(() => runInAction(() => prepare?.(appProvider.application.model.complaints)), [])
  return children
}

const notifications = (prepare?: StoredProps['prepare']) => () => (
  <Stored prepare={prepare}>
    <FeedBackScreen />
  </Stored>
)

/**
 * `decided` gives out the ids '1' to '6', so '9' opens the screen without a record from this set.
 */
const decision = (id: string) => () => (
  <Stored prepare={decided}>
    <ComplainScreen route={{ params: { id } }} />
  </Stored>
)

const Support = ({ prepare }: { prepare?: (form: SupportForm) => void }) => {
  // The form is made and prepared inside the initializer, thus before the first draw, and a redraw
  // keeps it with all that was typed.
  const [form] = useState(() => {
    const made = new SupportForm()
    prepare?.(made)
    return made
  })
  return <SupportScreen route={{ params: { form } }} />
}

const write = (form: SupportForm) => {
  form.setMessage('The map stays white since yesterday.')
  const file = { url: cover, filename: 'map.jpg', mime: 'image/jpeg', width: 1, height: 1, size: 1 }
  // Uses the same picture four times; the endings `?0` to `?3` make the addresses differ.
  form.setNewImage(Array.from({ length: 4 }, (_, at) => ({ ...file, url: `${cover}?${at}` })))
}

const Complaint = (wording: { immediatelyBlockInfo?: boolean }) => {
  // `as const` keeps 'spaces' as a literal type, where a plain object would widen it to a string.
  const subject = { contentType: 'spaces', backToParams: { item: bakery }, ...wording } as const
  const [form] = useState(() => new ComplaintForm(subject))
  return <CreateComplainScreen route={{ params: { form } }} />
}

export const samples: Samples = {
  CreateComplain: { full: () => <Complaint /> },
  'CreateComplain block': { full: () => <Complaint immediatelyBlockInfo /> },
  FeedBack: {
    empty: notifications(),
    loading: notifications(complaints => complaints.setLoading(true)),
    failed: notifications(complaints => complaints.setFailed(true)),
    full: notifications(decided),
  },
  'Complain report': { loading: decision('9'), full: decision('1') },
  'Complain post': { full: decision('2') },
  'Complain space': { full: decision('3') },
  'Complain chat': { full: decision('4') },
  'Complain person': { full: decision('6') },
  Support: {
    empty: () => <Support />,
    loading: () => (
      <Support
        prepare={form => {
          // The form is filled before sending is switched on, so the sample shows a written form
          // on its way.
          write(form)
          form.setSending(true)
        }}
      />
    ),
    full: () => <Support prepare={write} />,
  },
}
