/*
 * Starts the application signed in and checks what it does with messages posted by a web page, and
 * which address the chat of a space opens. The platform calls for links and calls are replaced by
 * spies, so a test sees whether they were reached without anything being opened or dialled.
 */
import { expect, test, vi } from 'vitest'
import { CallServiceController } from '../../models/calls/CallServiceController'
import type { ChannelController } from '../../models/chats/ChannelController'
import { Space } from '../../models/spaces/Space'
import { calls } from '../../platform/calls'
import { links } from '../../platform/links'
import { failure } from '../applicationForTests'
import { bootstrapApplication, SIGNED_IN } from '../bootstrappedForTests'
import { TINODE_CHATS_URL } from '../config'

const start = async (answers: Parameters<typeof bootstrapApplication>[1] = {}) => {
  const started = await bootstrapApplication(SIGNED_IN, answers)
  started.model.setNavigationReady()
  // Later tests compare screens and requests with those before a message, so the first screen has
  // to be there already.
  await vi.waitFor(() => expect(started.screens().at(-1)).toBe('Spaces'))
  return started
}

// An undefined text means that the user is told nothing. `toString` is a name that every plain
// object inherits, so it must not pass for a known type.
test.each([
  ['mute', { text: 'Team' }, 'Notifications from Team are muted.'],
  ['unmute', { text: 'Team' }, 'Notifications from Team are unmuted.'],
  ['mute', {}, undefined],
  ['mute', { text: { name: 'Team' } }, undefined],
  ['toString', { text: 'Team' }, undefined],
  ['open', { text: 'javascript:alert(1)' }, 'This link cannot be opened'],
])('the page asks for %s with %o, and the user reads %s', async (type, members, told) => {
  const { app, model } = await start()
  const open = vi.spyOn(links, 'open').mockResolvedValue()
  app.processWebViewMessage(JSON.stringify({ type, ...members }))
  await Promise.resolve()
  expect(model.snacksCtrl.message || undefined).toBe(told)
  expect(open).not.toHaveBeenCalled()
})

// Broken JSON, valid JSON that is no object, and objects whose members are missing or of the wrong
// kind. None may throw, open a screen or send a request.
test.each([
  '',
  '{',
  'null',
  '[]',
  '5',
  '{"type":5}',
  '{"type":"call"}',
  '{"type":"mediaActions","text":"a"}',
])('the page posts %s, and nothing happens', async data => {
  const { app, screens, sent } = await start()
  const before = [screens().length, sent.length]
  app.processWebViewMessage(data)
  expect([screens().length, sent.length, app.modal.isVisible]).toEqual([...before, false])
})

test('the page asks for a call, and the space that it names is called', async () => {
  const call = vi.spyOn(CallServiceController.prototype, 'startCall').mockResolvedValue()
  // The page names the space by the number 5, the API by the text '5'. Its `user_id` u is looked
  // up and gives 12, and the call needs both.
  const { app } = await start({ getSpace: { id: '5', type: 'self_employed', user_id: 'u' } })
  vi.spyOn(calls, 'findUser').mockResolvedValue({ id: 12, externalId: 'u', name: 'Emma' })
  app.processWebViewMessage('{"type":"call","spaceId":5}')
  await vi.waitFor(() => expect(call).toHaveBeenCalledWith('u', 12, 'AUDIO', expect.anything()))
})

const person = { id: '7', type: 'self_employed', user_id: '42' } as const
const place = { id: '7', type: 'community', getstream_chat_id: 'space-7' } as const

// A person is addressed by `user_id`, a place by its own id and not by its chat id. Without a
// query, no Channel screen may be on top.
test.each([
  ['a person', person, {}, '?direct=42'],
  ['a place', place, { joinSpaceChat: undefined }, '?main_space=7'],
  ['a place that takes nobody', place, { joinSpaceChat: failure(500) }, undefined],
  ['a place without a chat', { ...place, getstream_chat_id: '' }, {}, undefined],
])('the chat of %s opens its conversation', async (_, space, answers, query) => {
  const { app, history } = await start(answers)
  await app.onSpaceChat(new Space(space))
  const [name, params] = history.at(-1) ?? []
  const { ctrl } = (params ?? {}) as { ctrl?: ChannelController }
  expect(name === 'Channel' ? ctrl?.address : undefined).toBe(query && TINODE_CHATS_URL + query)
})
