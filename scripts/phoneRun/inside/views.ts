/*
 * Plays the native side of React's renderer and keeps the tree of views as plain objects. The
 * renderer creates and copies nodes through `nativeFabricUIManager`, then hands over a complete
 * set of roots, from which the maps by tag are built anew. Layouts are told a little later, and
 * events go back through the handler that the renderer has registered. `prepareViews` has to run
 * before the renderer is loaded, which looks for these globals.
 */
import { host, onAndroid } from './host'
import { safeArea, screen } from './screen'

/** A view as React's renderer makes it. Changed ones are copies with the same tag. */
export interface Node {
  tag: number
  view: string
  props: Record<string, unknown>
  /** By which the renderer knows it again. */
  handle: unknown
  children: Node[]
}

type Dispatch = (handle: unknown, event: string, payload: object) => void
type Measured = (...numbers: number[]) => void

let dispatch: Dispatch = () => {}
let roots: Node[] = []
let parents = new Map<number, Node>()
let current = new Map<number, Node>()
/**
 * Unlike the two maps above, this one stays from commit to commit, so a view hears of its layout
 * once and then only when the numbers change.
 */
const laidOut = new Map<number, string>()

/**
 * Looks for the latest copy by its tag, since the caller may hold a node from before the last
 * commit. A node that has left the tree is told through its own handle. Before a handler is
 * registered, events go nowhere.
 */
export const send = (node: Node, event: string, payload: object = {}): void =>
  dispatch((current.get(node.tag) ?? node).handle, event, { target: node.tag, ...payload })

export const count = (): number => current.size
export const shownRoots = (): Node[] => roots
export const shownViews = (view: string): Node[] => [...current.values()].filter(node => node.view === view)
export const parentOf = ({ tag }: Node): Node | undefined => parents.get(tag)

const number = (value: unknown, otherwise: number): number => (typeof value === 'number' ? value : otherwise)

/** Nothing is laid out here: a view is as large as its style says, or else as the screen. */
const frameOf = ({ props }: Node) => ({
  x: 0,
  y: 0,
  width: number(props.width, screen.width),
  height: number(props.height, screen.height),
})

/** No changes are null, and so is what an old property becomes that is gone. */
const withProps = (node: Node, changes: Record<string, unknown> | null): Node => {
  // Works on a fresh object, so the node that is still on the screen keeps its props. From `{
  // width: 10 }`, the changes `{ width: null, height: 5 }` make `{ height: 5 }`.
  const props = { ...node.props, ...changes }
  for (const [name, value] of Object.entries(props)) if (value === null) delete props[name]
  return { ...node, props }
}

const tellLayouts = (): void => {
  // An event sent from here may bring a new commit. That replaces `current` instead of changing
  // it, so this loop goes on undisturbed over the old map.
  for (const node of current.values()) {
    const layout = frameOf(node)
    const text = JSON.stringify(layout)
    if (laidOut.get(node.tag) === text) continue
    laidOut.set(node.tag, text)
    if (node.props.onLayout) send(node, 'topLayout', { layout })
    if (node.view === 'RNCSafeAreaProvider') send(node, 'topInsetsChange', safeArea)
  }
}

const show = (shown: Node[]): void => {
  roots = shown
  parents = new Map()
  current = new Map()
  const visit = (node: Node) => {
    current.set(node.tag, node)
    for (const child of node.children) {
      parents.set(child.tag, node)
      visit(child)
    }
  }
  for (const root of roots) visit(root)
  // Waits for a later turn, so that the renderer is done with its commit before the first event
  // reaches it.
  host.later(tellLayouts, 0)
}

const measure = (node: Node, tell: Measured): void => {
  const { x, y, width, height } = frameOf(node)
  tell(x, y, width, height, x, y)
}
/**
 * The order x, y, width, height comes from the order of the keys in `frameOf`; changing it there
 * would mix up the numbers here and in `getBoundingClientRect`.
 */
const measureInWindow = (node: Node, tell: Measured): void => tell(...Object.values(frameOf(node)))
const measureLayout = (node: Node, _of: unknown, _fail: unknown, tell: Measured): void =>
  measureInWindow(node, tell)
const getBoundingClientRect = (node: Node): number[] => Object.values(frameOf(node))

/** How the application asks about views. Without the parents no touch finds its way up. */
export const nodes = {
  // A root has no entry among the parents, so the way up ends there with null.
  getParentNode: ({ tag }: Node) => parents.get(tag)?.handle ?? null,
  getChildNodes: ({ tag }: Node) => current.get(tag)?.children.map(({ handle }) => handle) ?? [],
  isConnected: ({ tag }: Node) => current.has(tag),
  getBoundingClientRect,
  measure,
  measureInWindow,
  measureLayout,
}

/** What the system says about a view without a specification. Android is asked for each, iOS tells all at once. */
const olderView = (name: string): object | undefined =>
  host.bridgeModule(name) || host.bridgeModule(`${name}Manager`) ? { NativeProps: {} } : undefined
/**
 * Each property that is read becomes a question to the host: `Foo` is found if there is a module
 * `Foo` or `FooManager`, and is undefined otherwise.
 */
const olderViews = new Proxy({}, { get: (_, name) => olderView(String(name)) })

export const prepareViews = (): void => {
  const nativeFabricUIManager = {
    registerEventHandler: (handler: Dispatch) => {
      dispatch = handler
    },
    createNode: (tag: number, view: string, _root: number, props: Node['props'], handle: unknown): Node =>
      withProps({ tag, view, props: {}, handle, children: [] }, props),
    cloneNode: (node: Node) => ({ ...node }),
    // The renderer appends the children again after this. They need an array of their own, because
    // `appendChild` pushes in place and would otherwise change the node on the screen.
    cloneNodeWithNewChildren: (node: Node) => ({ ...node, children: [] }),
    cloneNodeWithNewProps: withProps,
    cloneNodeWithNewChildrenAndProps: (node: Node, props: Node['props']) => ({
      ...withProps(node, props),
      children: [],
    }),
    createChildSet: (): Node[] => [],
    appendChild: (parent: Node, child: Node) => {
      parent.children.push(child)
      return parent
    },
    appendChildToSet: (set: Node[], child: Node) => void set.push(child),
    // Only now do new and copied nodes count: until a set is completed, no lookup by tag finds
    // them.
    completeRoot: (_root: number, set: Node[]) => show(set),
    measure,
    measureInWindow,
    measureLayout,
    getBoundingClientRect,
    findShadowNodeByTag_DEPRECATED: (tag: number) => current.get(tag) ?? null,
    compareDocumentPosition: () => 0,
    configureNextLayoutAnimation: (_config: unknown, done: () => void) => host.later(done, 0),
    sendAccessibilityEvent: () => {},
    setNativeProps: () => {},
    dispatchCommand: () => {},
    findNodeAtPoint: () => {},
    setIsJSResponder: () => {},
    unstable_DefaultEventPriority: 0,
    unstable_DiscreteEventPriority: 1,
    unstable_ContinuousEventPriority: 2,
    unstable_IdleEventPriority: 3,
    unstable_getCurrentEventPriority: () => 0,
  }
  Object.assign(globalThis, {
    nativeFabricUIManager,
    RN$LegacyInterop_UIManager_getConstants: () => (onAndroid ? {} : olderViews),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: olderView,
    RN$LegacyInterop_UIManager_getDefaultEventTypes: () => ({}),
  })
}
