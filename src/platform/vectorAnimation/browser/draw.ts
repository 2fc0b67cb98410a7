/*
 * Builds an SVG picture from the layers of a drawing. Each layer and each nested group becomes a g
 * element, whose colours, strokes and transforms are inline styles that the shapes within inherit
 * or move with. A value that changes also gets a browser animation, and all of them share one
 * duration, so they run in step.
 */
import type { VectorDrawing } from '../types'

type Numbers = number[]
/** What stays as it is, or the frames that it goes through, each with the curve that leads to the next. */
type Value = { a: 0; k: number | Numbers } | { a: 1; k: Frame[] }
type Frame = { t: number; s: Numbers; o?: Handle; i?: Handle }
/**
 * One number each in x and y, since the curve takes just four in all.
 */
type Handle = { x: Numbers; y: Numbers }
type Path = { c: boolean; v: Numbers[]; i: Numbers[]; o: Numbers[] }

/** What our drawings are made of. The format knows much more. */
type Item =
  | { ty: 'gr'; it: Item[] }
  | { ty: 'tr'; p: Value; a: { k: Numbers }; s: Value; o: Value }
  | { ty: 'sh'; ks: { k: Path } }
  | { ty: 'el'; p: { k: [number, number] }; s: { k: [number, number] } }
  | { ty: 'fl'; c: Value; o: Value }
  | { ty: 'st'; c: Value; o: Value; w: Value }
  | { ty: 'tm'; e: Value }

const shares = (numbers: Numbers) => numbers.map(number => number / 100).join(' ')
const lengths = (numbers: Numbers) => numbers.map(number => `${number}px`).join(' ')
/**
 * Channels run from 0 to 1, and a fourth number is dropped: [1, 0.5, 0, 1] gives rgb(255,128,0).
 */
const color = (numbers: Numbers) => `rgb(${numbers.slice(0, 3).map(number => Math.round(number * 255))})`

/**
 * Handles are offsets from their own point. From 0,0 with the outgoing handle 2,3 to 10,0 with the
 * incoming handle -2,3 the curve is C2,3,8,3,10,0.
 */
const pathData = ({ c: closed, v: points, i: before, o: after }: Path): string => {
  const beside = (handles: Numbers[], at: number) =>
    points[at]?.map((number, axis) => number + (handles[at]?.[axis] ?? 0))
  const curves = points.map((_, at) => {
    const next = (at + 1) % points.length
    return `C${[beside(after, at), beside(before, next), points[next]]}`
  })
  // The last curve leads back to the first point, so an open path goes without it.
  return `M${points[0]}${closed ? `${curves.join('')}Z` : curves.slice(0, -1).join('')}`
}

/** A picture that plays once in this time. Without any it shows the first frame. */
export const draw = ({ w, h, ip, op, layers }: VectorDrawing, milliseconds?: number): SVGElement => {
  const create = (name: 'svg' | 'g' | 'path' | 'ellipse', attributes: Record<string, unknown> = {}) => {
    const element = document.createElementNS('http://www.w3.org/2000/svg', name)
    for (const [attribute, value] of Object.entries(attributes))
      element.setAttribute(attribute, String(value))
    return element
  }

  const set = (
    element: SVGElement,
    property: keyof CSSStyleDeclaration & string,
    value: Value,
    write: (numbers: Numbers) => string,
  ) => {
    const frames = value.a ? value.k : [{ t: ip, s: [value.k].flat() }]
    // The first look is set as a plain style, which is all that remains without a time or with a
    // time of zero.
    Object.assign(element.style, { [property]: write(frames[0]?.s ?? []) })
    if (!value.a || !milliseconds) return
    // Frame numbers become shares of the whole run: from ip 0 to op 60, frame 15 lies at 0.25.
    const looks = frames.map(({ t, s, o, i }) => ({
      offset: (t - ip) / (op - ip),
      easing: o && i ? `cubic-bezier(${[o.x, o.y, i.x, i.y]})` : 'linear',
      [property]: write(s),
    }))
    // Before its first frame and after its last one nothing changes.
    const all = [{ ...looks[0], offset: 0 }, ...looks, { ...looks.at(-1), offset: 1 }]
    // Without the forwards fill the picture would jump back to its first look at the end.
    element.animate(all, { duration: milliseconds, fill: 'forwards' })
  }

  const groupOf = (items: Item[]): SVGElement => {
    const group = create('g')
    // What comes first lies on top.
    const add = (element: SVGElement) => group.prepend(element)
    // The paths of a group are one shape, so that one can be a hole in another.
    const d = items.flatMap(item => (item.ty === 'sh' ? pathData(item.ks.k) : [])).join('')
    // With a path length of 1, dashes count as shares of the path: an end of 50 gives "0.5 1",
    // half the line and then a gap that hides the rest.
    if (d) add(create('path', { d, pathLength: 1 }))
    for (const item of items)
      if (item.ty === 'gr') add(groupOf(item.it))
      else if (item.ty === 'el') {
        const [[cx, cy], [width, height]] = [item.p.k, item.s.k]
        add(create('ellipse', { cx, cy, rx: width / 2, ry: height / 2 }))
      } else if (item.ty === 'fl') {
        set(group, 'fill', item.c, color)
        set(group, 'fillOpacity', item.o, shares)
      } else if (item.ty === 'st') {
        set(group, 'stroke', item.c, color)
        set(group, 'strokeOpacity', item.o, shares)
        set(group, 'strokeWidth', item.w, lengths)
      } else if (item.ty === 'tm') set(group, 'strokeDasharray', item.e, end => `${shares(end)} 1`)
      else if (item.ty !== 'sh') {
        // CSS applies translate and scale outside transform, so the anchor moves to the origin
        // first, then scaling happens, then the move into position. An anchor of 5,5 with position
        // 20,20 lands on 20,20 at any scale.
        set(group, 'translate', item.p, lengths)
        set(group, 'scale', item.s, shares)
        set(group, 'opacity', item.o, shares)
        group.style.transform = `translate(${item.a.k.map(number => `${-number}px`)})`
      }
    return group
  }

  const picture = create('svg', {
    viewBox: `0 0 ${w} ${h}`,
    width: '100%',
    height: '100%',
    fill: 'none',
    'stroke-linecap': 'round',
    'stroke-linejoin': 'round',
  })
  // The layer's own transform joins its shapes as one more item. Prepending puts the first layer
  // on top.
  for (const { shapes, ks } of layers) picture.prepend(groupOf([...shapes, { ...ks, ty: 'tr' }] as Item[]))
  return picture
}
