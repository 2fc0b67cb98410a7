/*
 * Plays the typing of a user into a `MentionsController` and checks the search keywords, the
 * marked parts and the exported mentions. Timers are faked because a search starts only after 300
 * ms without typing.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { startApplication } from '../../core/applicationForTests'
import { MentionsController } from './MentionsController'

const bakery = { id: '5', alias: 'Bakery' }
const started = () => {
  const { model, sent } = startApplication({ getMentionSuggestions: [bakery, { id: '6', alias: 'bakers' }] })
  const ctrl = new MentionsController(model)
  let text = ''
  // The controller finds the cursor by comparing the old text with the new one, so `text` must
  // change only after the call.
  const type = (next: string) => {
    ctrl.analyzeText(text, next)
    text = next
  }
  // The chosen text goes back through `type`, as an input would report it. That step, not the
  // choice itself, ends the candidate.
  const choose = () => {
    const chosen = ctrl.generateValueWithAddedSuggestion(text, bakery)
    type(chosen.text)
    return chosen
  }
  const keywords = () => sent.map(([, params]) => (params as { keyword: string }).keyword)
  const marked = () => ctrl.parts.filter(({ isMarked }) => isMarked).map(({ val }) => val)
  return { ctrl, type, choose, keywords, marked }
}
let editor = started()

beforeEach(() => {
  vi.useFakeTimers()
  editor = started()
})
afterEach(() => void vi.useRealTimers())

test('a name typed in one go is looked for once, and the chosen space stands in its place', async () => {
  const { ctrl, type, choose, keywords, marked } = editor
  for (const text of ['Hi', 'Hi ', 'Hi @', 'Hi @b', 'Hi @ba', 'Hi @bak']) type(text)
  await vi.advanceTimersByTimeAsync(300)
  expect(keywords()).toEqual(['bak'])
  expect(ctrl.mentionSuggestionsVisible).toBe(true)
  expect(marked()).toEqual(['@bak'])
  expect(choose()).toEqual({ text: 'Hi @Bakery ', cursor: 11 })
  expect(ctrl.mentionSuggestionsVisible).toBe(false)
  expect(marked()).toEqual(['@Bakery'])
  expect(ctrl.mentions4Export).toEqual([{ term: '@Bakery', space_id: '5' }])
  await vi.advanceTimersByTimeAsync(1000)
  expect(keywords()).toHaveLength(1)
})

test('in the middle of a text only what lies before the cursor is replaced', async () => {
  const { ctrl, type, choose } = editor
  type('a @c b')
  type('a @bac b')
  expect(ctrl.mentionKeyword).toBe('ba')
  expect(choose()).toEqual({ text: 'a @Bakery c b', cursor: 10 })
})

test('a mention that is written out counts, at the end of a sentence and of the text too', async () => {
  const { ctrl, type, marked } = editor
  type('@bak')
  await vi.advanceTimersByTimeAsync(300)
  type('@bakery')
  expect(ctrl.mentions4Export).toEqual([{ term: '@bakery', space_id: '5' }])
  type('@bakery. Or @bakers')
  expect(ctrl.mentions4Export.map(({ space_id }) => space_id)).toEqual(['5', '6'])
  type('@bakery. Or @bakers!')
  expect(marked()).toEqual(['@bakery', '@bakers'])
  expect(ctrl.parts.map(({ val }) => val).join('')).toBe('@bakery. Or @bakers!')
})

test('the mentions of a post outlive an edit, and go with their words', () => {
  const { ctrl, type } = editor
  ctrl.setDefaultMentions([{ term: '@Anna', space: { id: '7' } }])
  type('Ask @Anna')
  expect(ctrl.mentions4Export).toEqual([{ term: '@Anna', space_id: '7' }])
  type('Ask @Ann')
  expect(ctrl.mentions4Export).toEqual([])
  type('Ask @Anna')
  expect(ctrl.mentions4Export).toHaveLength(1)
  // The pattern also matches a bare "@", which no known space answers to.
  type('Ask me@(a')
  expect(ctrl.mentions4Export).toEqual([])
})
