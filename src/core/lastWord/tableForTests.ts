import { autorun } from 'mobx'
import { afterAll, afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { State } from '../../../backend/state.ts'
import { startClient } from '../../api/clientForTests'
import type { ContactCreateForm } from '../../models/contacts/ContactCreateForm'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { deviceLocation } from '../../platform/location'
import { pictures } from '../../platform/pictures'
import { strings } from '../../translations'
import { ofService } from '../failures'
import { spinningIn } from './spinningForTests'

/**
 * The table of "the last word counts". Its rows are what the application changes for its user, its columns what comes in
 * between, and every cell expects the same: it happened once or not at all, the application says which, and nothing else
 * was closed, lost or left spinning.
 */
export const client = await startClient()
// What reads the backend's address waits until there is one.
const { bootstrapApplication } = await import('../bootstrappedForTests')
const { startNavigator } = await import('../navigatorForTests')

const PATIENCE = 15_000
/** Milliseconds that each change is on its way. */
const hold = 120
const pause = (milliseconds: number) => new Promise(resolve => setTimeout(resolve, milliseconds))

let end = () => {}
beforeEach(() => {
  vi.spyOn(deviceLocation, 'isAvailable').mockResolvedValue(true)
  vi.spyOn(deviceLocation, 'requestPermission').mockResolvedValue(true)
  vi.spyOn(deviceLocation, 'currentPosition').mockResolvedValue({ latitude: 55.68, longitude: 12.57 })
  vi.spyOn(pictures, 'measure').mockResolvedValue({ width: 1, height: 1 })
  return client.reset()
})
afterEach(() => end())
afterAll(() => client.stop())

/** Emma's application, with what an earlier run has left. */
const start = async (state?: object) => {
  const { app, model, written, ...first } = await bootstrapApplication({
    state: state ?? {
      installTime: 1,
      session: {},
      profile: { id: '1', verified: true, profile_space_id: '101' },
    },
    accessToken: 'owner-token',
  })
  end = () => {
    app.epoch.end()
    app.dispose()
  }
  app.api = client.api
  app.api.setErrorHandler(app.onApiError)
  model.setNavigationReady()
  await vi.waitFor(() => expect(first.screens().at(-1)).toBe('Spaces'), PATIENCE)
  const { navigation, entries } = startNavigator(() => app.followScreens())
  model.appCtrl?.setNavigationRef({ current: navigation })

  let question: ConfirmModalConfig | undefined
  let menu: readonly ModalMenuItem[] = []
  const draws = (read: (content: never) => void) => (_modal: unknown, content: unknown) => {
    read(content as never)
    return () => null
  }
  const showMenu = draws((rows: ModalMenuItem[]) => {
    menu = rows
  })
  const dialogs: Record<string, ReturnType<typeof draws>> = {
    confirmRenderer: draws((config: ConfirmModalConfig) => {
      question = config
    }),
    menuModalRenderer: showMenu,
    bottomSheetMenuRenderer: showMenu,
  }
  app.modalRenderers = new Proxy(app.modalRenderers, {
    get: (others, name) => dialogs[String(name)] ?? Reflect.get(others, name),
  })
  await app.getProfile()
  await vi.waitFor(() => expect(model.profile.space).toBeDefined(), PATIENCE)
  return {
    app,
    model,
    screens: () => entries().map(({ name }) => name),
    /** What the screen on top is told. */
    open: <Params>() => navigation.getCurrentRoute()?.params as Params,
    /** What would outlive the process. */
    saved: () => {
      const [, last] = written.findLast(([file]) => file.endsWith('appData.json')) ?? []
      return JSON.parse(JSON.stringify(last))
    },
    /** Presses a row of the menu that is open. */
    choose: (title: string) => there(menu.find(row => row.title === title)).onPress(),
    /** Presses the button that confirms, if there is a question. */
    confirm() {
      if (!app.modal.isVisible || !question) return
      const { onConfirm } = question
      question = undefined
      app.modal.hide()
      onConfirm?.()
    },
  }
}
export type Started = Awaited<ReturnType<typeof start>>

export const there = <T>(thing?: T | null): T => {
  if (!thing) throw new Error('It is not there')
  return thing
}

interface Row<Thing> {
  /** Brings it on the screen, ready to be pressed. An earlier run may have left it half done. */
  find(started: Started): Promise<Thing>
  press(started: Started, thing: Thing): unknown
  /** What is sent then. */
  request: `${string} /${string}`
  /** What the server holds, before and after. */
  held(state: State): unknown
  from: unknown
  to: unknown
  /** The same as the user sees it, unless nothing on the screen tells. */
  shown?(started: Started, thing: Thing): unknown
  /** Where the user reads of a refusal, if not in a message. */
  says?(thing: Thing): string | undefined
  /** Another press does the contrary, and what it shows says all. */
  isToggle?: boolean
  /** The user is signed out by it. */
  isEnd?: boolean
  /** So many screens close with it. */
  closes?: number
  /** Whether it still stands in its form, where it has one: until the user hears that the server has it. */
  waits?(thing: Thing): boolean
  /** The way out of that form, where it asks first. */
  leaves?(started: Started, thing: Thing): void
  /** After a lost answer it is looked for at once, so the user has nothing left to do. */
  isFound?: boolean
  /** So many requests have to get lost before the user hears of it. */
  tries?: number
  /** Nobody can look whether it has arrived, and to lose it would be worse than to send it twice. */
  isUnknowable?: boolean
}
export type Change = Row<unknown>
export const change = <Thing>(row: Row<Thing>): Change => row as unknown as Change

interface Column {
  /** How the network treats it. */
  rule: object
  fails?: boolean
  /** Nobody has heard whether it has happened. */
  isUnheard?: boolean
  /** What the user does while it is on its way, or in the end. */
  meanwhile?: 'goes back' | 'presses again'
  finally?: 'presses again' | 'resets'
}

/** With those that are tried of every change each time. */
const brief: Record<string, Column> = {
  'a second press': { rule: { hold }, meanwhile: 'presses again' },
  'a lost answer': { rule: { hold, drop: 'after' }, isUnheard: true },
}
const columns: Record<string, Column> = {
  ...brief,
  'another screen': { rule: { hold } },
  Back: { rule: { hold }, meanwhile: 'goes back' },
  'a second press before the answer': { rule: { delay: hold }, meanwhile: 'presses again' },
  'a lost answer and another try': {
    rule: { hold, drop: 'after' },
    isUnheard: true,
    finally: 'presses again',
  },
  'a lost answer, Back and "Reset"': { rule: { hold, drop: 'after' }, isUnheard: true, finally: 'resets' },
  'a lost request': { rule: { hold, drop: 'before' }, fails: true },
  'a refusal': { rule: { hold, status: 422 }, fails: true },
  'a broken server': { rule: { hold, status: 500 }, fails: true },
}

const matches = (pattern: string, path: string): boolean =>
  new RegExp(`^${pattern.replaceAll('*', '.*')}$`).test(path)

/** Presses, and resolves when the request is on its way. */
const send = async (row: Change, started: Started, thing: unknown, rule: object) => {
  const [method, path = ''] = row.request.split(' ')
  await client.answerWith({ method, path, ...rule, ...('drop' in rule && { times: row.tries }) })
  const press = () => void Promise.resolve(row.press(started, thing)).catch(ofService())
  press()
  await vi.waitFor(async () => {
    const asked = await client.requests()
    expect(asked.some(one => one.method === method && matches(path, one.path))).toBe(true)
  }, PATIENCE)
  return press
}

/** Nothing is on its way any more, and nothing says that it is. */
const settled = ({ model }: Started, thing: unknown) =>
  vi.waitFor(() => expect([client.waiting(), ...spinningIn({ model, thing })]).toEqual([0]), {
    timeout: PATIENCE,
    interval: 20,
  })

/** The user has gone on to another form, with a sheet over it. What it returns fails if they have lost any of that. */
const goOn = ({ app, model, screens, open }: Started) => {
  app.navigateToContactCreateScreen()
  const { form } = open<{ form: ContactCreateForm }>()
  form.firstNameField.setValue('Half a')
  const sheet = app.modal.show(() => null)
  return () => {
    expect([screens().at(-1), app.modal.isShown(sheet), form.firstName]).toEqual([
      'ContactCreate',
      true,
      'Half a',
    ])
    model.editDrafts.drop(form)
  }
}

const tryCell = async (row: Change, { rule, fails, isUnheard, ...then }: Column) => {
  const started = await start()
  const { app, model, screens } = started
  const thing = await row.find(started)
  await settled(started, thing)
  const shown = (otherwise: unknown) => (row.shown ? row.shown(started, thing) : otherwise)
  expect([row.held(await client.state()), shown(row.from)]).toEqual([row.from, row.from])

  const said = new Set<string | undefined>()
  const stopReading = autorun(() => said.add(row.says?.(thing) || model.snacksCtrl.message))
  const depth = screens().length
  const press = await send(row, started, thing, rule)
  const leave = () => (row.leaves ? row.leaves(started, thing) : app.navigateBack())
  if (then.meanwhile === 'presses again') press()
  if (then.meanwhile === 'goes back') leave()
  if (then.finally === 'resets') {
    await settled(started, thing)
    leave()
    started.confirm()
    expect([screens().length, model.editDrafts.serialize()]).toEqual([depth - 1, []])
  }
  const expectAllThere = goOn(started)
  await settled(started, thing)
  if (!row.isEnd) {
    expectAllThere()
    const left = depth - Number(then.meanwhile === 'goes back' || then.finally === 'resets')
    expect(screens().length).toBeGreaterThan(Math.min(left, depth - (row.closes ?? 0)))
  }
  if (then.finally === 'presses again') {
    press()
    await settled(started, thing)
  }
  // All phones of the table have the same token, and the answer to a second press would sign the next one out.
  if (row.isEnd) await pause(2 * hold)
  stopReading()
  said.delete('')

  const result = fails ? row.from : row.to
  expect(row.held(await client.state())).toEqual(result)
  expect(shown(result)).toEqual(result)
  const isOpen = Boolean(fails || (isUnheard && !row.isFound && then.finally !== 'presses again'))
  if (row.waits && then.finally !== 'resets') expect(row.waits(thing)).toBe(isOpen)
  if (!row.isToggle && (fails || row.waits?.(thing))) expect([...said]).not.toEqual([])
  // What shows as done after a lost answer has not failed.
  if (isUnheard && !then.finally && row.shown && !row.waits?.(thing))
    expect([...said]).not.toContainEqual(expect.stringContaining(strings('common.internet_connection.error')))
}

/** What was on its way when the application ended stands in its form again, and is not made twice. */
const tryRestart = async (row: Change) => {
  const first = await start()
  const thing = await row.find(first)
  // It is written down every half second.
  await pause(600)
  await send(row, first, thing, { hold })
  const state = first.saved()
  end()
  const second = await start(state)
  await vi.waitFor(async () => expect(row.held(await client.state())).toEqual(row.to), PATIENCE)
  const again = await row.find(second)
  await row.press(second, again)
  await settled(second, again)
  expect(row.held(await client.state())).toEqual(row.to)
  expect(second.model.editDrafts.serialize()).toEqual([])
}

/** Texts and money are tried in every cell each time, the others only when the whole table is asked for. */
export const tryChanges = (changes: Record<string, Change>, isPrecious = false): void => {
  const chosen = isPrecious || process.env.WHOLE_TABLE ? columns : brief
  const cells = Object.entries(changes).flatMap(([what, row]) =>
    Object.entries(chosen).flatMap(([then, column]) => {
      const { leaves, isFound, isToggle, isUnknowable } = row
      const isPossible = {
        resets: Boolean(leaves) && !isFound,
        'presses again': !isToggle && !isUnknowable && !isFound,
      }
      return column.finally && !isPossible[column.finally] ? [] : { what, then, row, column }
    }),
  )
  test.each(cells)('$what, and then comes $then', ({ row, column }) => tryCell(row, column))
}

export const tryRestarts = (changes: Record<string, Change>): void => {
  test.each(Object.entries(changes))('%s, and then comes a restart', (_, row) => tryRestart(row))
}
