import { host } from './host'
import { isMirrored } from './screen'
import { type Node, parentOf, send, shownRoots } from './views'

const isHidden = ({ props }: Node): boolean =>
  props.display === 'none' ||
  props.activityState === 0 ||
  props.importantForAccessibility === 'no-hide-descendants' ||
  props.accessibilityElementsHidden === true

const textOf = ({ props, children }: Node): string =>
  typeof props.text === 'string' && !children.length ? props.text : children.map(textOf).join('')

/** Everything on the screen, what lies on top last. */
const visible = (from = shownRoots()): Node[] =>
  from.filter(node => !isHidden(node)).flatMap(node => [node, ...visible(node.children)])

const isText = ({ view }: Node): boolean => view === 'RCTText'
const isInput = (view: string): boolean => view.includes('TextInput')

/** What somebody reads on the screen, one text a line; what only a screen reader says stands there too. */
export const read = (): string =>
  visible()
    .flatMap(node => {
      const { accessibilityLabel, placeholder, text } = node.props
      const said = isText(node) ? textOf(node) : isInput(node.view) ? text || placeholder : accessibilityLabel
      return said ? [String(said)] : []
    })
    .join('\n')

const find = (label: string): Node | undefined =>
  visible().findLast(
    node => node.props.accessibilityLabel === label || (isText(node) && textOf(node) === label),
  )

/** What no view around a text has decided is up to the system. */
const directionOf = (node?: Node): unknown =>
  node ? (node.props.direction ?? directionOf(parentOf(node))) : isMirrored ? 'rtl' : 'ltr'

/** In which directions the texts on the screen are laid out. */
export const directions = (): string => [...new Set(visible().filter(isText).map(directionOf))].join()

/** How long a finger touches the screen, in milliseconds. */
const TOUCH = 60

/** A finger on the text or the control of this name; whether there is one. */
export const tap = (label: string): boolean => {
  const node = find(label)
  if (!node) return false
  const touch = {
    target: node.tag,
    identifier: 0,
    pageX: 10,
    pageY: 10,
    locationX: 5,
    locationY: 5,
    force: 1,
  }
  const start = host.now()
  const event = (touches: object[], timestamp: number) => ({
    ...touch,
    timestamp,
    touches: touches.map(one => ({ ...one, timestamp })),
    changedTouches: [{ ...touch, timestamp }],
    targetTouches: [],
  })
  send(node, 'topTouchStart', event([touch], start))
  // A busy machine may tell it late. Two taps must not look like a double one for that.
  host.later(() => send(node, 'topTouchEnd', event([], start + TOUCH)), TOUCH)
  return true
}

let eventCount = 0

/** Types into the field that shows this text; whether there is one. */
export const type = (field: string, text: string): boolean => {
  const node = visible().findLast(
    ({ view, props }) => isInput(view) && (props.text || props.placeholder || '') === field,
  )
  if (!node) return false
  send(node, 'topFocus')
  send(node, 'topChange', { text, eventCount: ++eventCount })
  return true
}
