/*
 * Builds the global `expo` from the module definitions that the host hands over as JSON. Each
 * definition becomes a module object whose members, classes and view functions all pass through
 * `define`, which prefers a written answer and otherwise fills in silence. View configurations are
 * made from the same definitions when somebody asks for them.
 */
import type { ExpoModule, Members } from '../native/expoModules'
import { expoAnswers } from './expoAnswers'
import { host } from './host'
import { EventEmitter, NativeModule, SharedObject, SharedRef } from './sharedObjects'
import { silence } from './silence'

/**
 * Gives an object what native code defines: the answers written for it, silence for the rest. An answer in the
 * name of something that does not exist on this phone is a mistake.
 */
const define = (target: object, members: Members, answers: object, owner: string): void => {
  // Descriptors and not values, so that a getter in a written class is carried over as a getter
  // and is not run here.
  const written = Object.getOwnPropertyDescriptors(answers)
  for (const name of Object.keys(written))
    if (name !== 'constructor' && !(name in members)) host.complain(`${owner} has no "${name}" on this phone`)
  // Goes through the phone's members, not through the answers: a name that only the answers have
  // brings a complaint and is not added to the target.
  for (const [name, kind] of Object.entries(members))
    Object.defineProperty(target, name, {
      configurable: true,
      ...(written[name] ?? { value: silence[kind], writable: true }),
      enumerable: true,
    })
}

const moduleOf = ({ name, members, classes, views }: ExpoModule): NativeModule => {
  // `classes` is taken out first, or `define` would complain of it as an unknown member.
  const { classes: written = {}, ...answers } = expoAnswers[name] ?? {}
  const module = new NativeModule()
  define(module, members, answers, name)
  for (const [title, definition] of Object.entries(classes)) {
    // A new empty class for each title: members defined on `SharedObject` itself would show up in
    // every other class.
    const Answer = written[title] ?? class extends SharedObject {}
    // The prototype is target and source at once, so written methods stay and only the missing
    // ones become silent.
    define(Answer.prototype, definition.members, Answer.prototype, `${name}.${title}`)
    // Without answers, so every static in the definition is silent, even if the written class has
    // one of that name.
    define(Answer, definition.statics, {}, `${name}.${title}`)
    Object.assign(module, { [title]: Answer })
  }
  const ofView = {}
  // Only the first view counts; a module without views gets an empty object.
  define(ofView, views[0]?.functions ?? {}, {}, name)
  return Object.assign(module, { ViewPrototypes: { [name]: ofView } })
}

/** The global `expo`, with the modules that the linked packages define. */
export const prepareExpo = (): void => {
  const definitions: ExpoModule[] = JSON.parse(host.expoModules)
  let last = 0
  const expo = {
    modules: Object.fromEntries(definitions.map(definition => [definition.name, moduleOf(definition)])),
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    // Counts up, so the first id ends in 000000000001. Ids are unique within a process, and the
    // same order of calls gives the same ids again.
    uuidv4: () => `00000000-0000-4000-8000-${String(++last).padStart(12, '0')}`,
    // Null for an unknown module or one without a view. Events get React Native's native names:
    // "onLoad" is listed as "topLoad", with "onLoad" as its registration name.
    getViewConfig: (module: string) => {
      const view = definitions.find(({ name }) => name === module)?.views[0]
      if (!view) return null
      return {
        validAttributes: Object.fromEntries(view.properties.map(name => [name, true])),
        directEventTypes: Object.fromEntries(
          view.events.map(name => [name.replace(/^on/, 'top'), { registrationName: name }]),
        ),
      }
    },
  }
  Object.assign(globalThis, { expo })
}
