import type { Sources } from './linkedSources.ts'

/** What native code adds to an object: values, and functions that answer at once or later. */
export type Members = Record<string, 'value' | 'now' | 'later'>

export interface ExpoModule {
  name: string
  members: Members
  classes: Record<string, { members: Members; statics: Members }>
  views: { functions: Members; properties: string[]; events: string[] }[]
}

const kinds: Record<string, Members[string]> = {
  Constant: 'value',
  Property: 'value',
  Function: 'now',
  StaticFunction: 'now',
  AsyncFunction: 'later',
  StaticAsyncFunction: 'later',
}

/** From the first brace at or after `start` to the one that closes it. */
const blockAt = (text: string, start: number): string => {
  const opened = text.indexOf('{', start)
  let depth = 0
  for (let at = opened; at < text.length; at++) {
    if (text[at] === '{') depth++
    else if (text[at] === '}' && --depth === 0) return text.slice(opened, at + 1)
  }
  return ''
}

/** Of `Function("open") {…}` and the like. A name may stand in a constant of the file. */
const named = (text: string, kind: string, file: string): [name: string, kind: string][] =>
  [
    ...text.matchAll(new RegExp(`\\b(${kind})\\s*(?:<[^()]*>)?\\(\\s*(?:"([^"]+)"|(\\w+)\\s*\\))`, 'g')),
  ].flatMap(([, found = '', literal, constant]) => {
    const name = literal ?? new RegExp(`\\b${constant}\\b[^="\\n]*=\\s*"([^"]+)"`).exec(file)?.[1]
    return name ? [[name, found]] : []
  })

const members = (text: string, kind: string, file: string): Members =>
  Object.fromEntries(named(text, kind, file).map(([name, found]) => [name, kinds[found] ?? 'value']))

const ofObject = 'Constant|Property|Function|AsyncFunction'
const ofClass = 'StaticFunction|StaticAsyncFunction'

const viewOf = (block: string, file: string): ExpoModule['views'][number] => ({
  functions: members(block, 'AsyncFunction', file),
  properties: named(block, 'Prop', file).map(([name]) => name),
  events: [...block.matchAll(/\bEvents\(([^)]*)\)/g)].flatMap(([, list = '']) =>
    [...list.matchAll(/"(\w+)"/g)].map(([, name = '']) => name),
  ),
})

/** `ModuleDefinition { Name("ExpoFont") … }`, in Kotlin and in Swift alike. */
const definedIn = (file: string): ExpoModule[] => {
  const start = file.search(/ModuleDefinition \{/)
  if (start < 0) return []
  let own = blockAt(file, start)
  const module: ExpoModule = { name: '', members: {}, classes: {}, views: [] }
  const nested = /^\s*(Class|View)(?:<[^()]*>)?\((?:"(\w+)"|(\w+))[^\n]*\)( \{)?$/gm
  for (const { 0: line, 1: kind, 2: title, 3: type, 4: opens, index } of [
    ...own.matchAll(nested),
  ].toReversed()) {
    const block = opens ? blockAt(own, index + line.length - 1) : ''
    own = own.slice(0, index) + own.slice(index + line.length + block.length)
    if (kind === 'View') module.views.unshift(viewOf(block, file))
    else
      module.classes[title ?? type ?? ''] = {
        members: members(block, ofObject, file),
        statics: members(block, ofClass, file),
      }
  }
  module.members = members(own, ofObject, file)
  module.name = named(own, 'Name', file)[0]?.[0] ?? ''
  return [module]
}

/** `@ExpoModule("ExpoApplication") class … { @JS var … }`, the newer form. */
const annotatedIn = (file: string): ExpoModule[] =>
  [...file.matchAll(/^@ExpoModule\("(\w+)"/gm)].map(({ 1: name = '', index }) => {
    const declarations = blockAt(file, index).matchAll(
      /@JS\b[^\n]*\n(?:\s*@[^\n]*\n)*([\w ]*?)\b(var|let|val|func?) (\w+)([^\n{]*)/g,
    )
    const found = [...declarations].map(([, before, kind = '', member = '', after]) => [
      member,
      !kind.startsWith('fun') ? 'value' : /\b(async|suspend)\b/.test(`${before} ${after}`) ? 'later' : 'now',
    ])
    return { name, members: Object.fromEntries(found), classes: {}, views: [] }
  })

/** The modules that `requireNativeModule` would find on a phone, with exactly what they have. */
export const expoModules = ({ native }: Sources): ExpoModule[] =>
  native
    .map(text => text.replace(/^\s*(\/\/.*|\/\*[\s\S]*?\*\/)$/gm, ''))
    .flatMap(file => [...definedIn(file), ...annotatedIn(file)])
    // The last one only leads to modules of an older kind, of which there are none.
    .filter(({ name }) => name && name !== 'NativeModulesProxy')
