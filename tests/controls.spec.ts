import type { BrowserContext, Page } from '@playwright/test'
import axe from 'axe-core'
import { expect, test } from './application'

declare global {
  interface Element {
    computedRole: string
    computedName: string
  }
  interface Window {
    sampleNames: string[]
    axe: typeof axe
  }
}

/**
 * What is wrong with the controls on the page, as a finger and a screen reader find them. It runs in the page,
 * so it uses nothing from outside itself.
 */
const faultsOfControls = (): string[] => {
  /** The least that a finger hits with ease is 44 points; one may go in rounding. */
  const FINGER = 43
  const states: Record<string, string> = {
    tab: 'aria-selected',
    radio: 'aria-checked',
    checkbox: 'aria-checked',
    switch: 'aria-checked',
  }
  const cursor = (view: Element | null) => view && getComputedStyle(view).cursor

  const takesPresses = (view: Element) =>
    view.matches('button, a[href], input, textarea, [role=button], [tabindex="0"]') ||
    (cursor(view) === 'pointer' && cursor(view.parentElement) !== 'pointer')

  /** A surface without a role does only what a button on it does too, and a disabled control needs no room. */
  const isPassive = (view: Element) => view.matches('[role=none], [role=presentation]')

  const isPressed = (view: Element | null, x: number, y: number): boolean =>
    view?.contains(document.elementFromPoint(x, y)) ?? false

  const faultsOfArea = (view: Element): string[] => {
    view.scrollIntoView({ block: 'center', inline: 'center' })
    const box = view.getBoundingClientRect()
    // The next page of a pager looks in from the side.
    const [left, top] = [Math.max(0, box.left), Math.max(0, box.top)]
    const width = Math.min(innerWidth, box.right) - left
    const height = Math.min(innerHeight, box.bottom) - top
    const [x, y] = [left + width / 2, top + height / 2]
    if (!isPressed(view, x, y)) {
      // What stands in front of the whole screen, to ask or to wait, covers it on purpose.
      const layer = document.elementFromPoint(x, y)?.closest('[aria-modal]')
      return layer && !layer.contains(view) ? [] : ['is covered']
    }
    /** An input shares its box with what clears it, and its label passes touches on to it. */
    const area = view.matches('input, textarea') ? view.parentElement : view
    /** How far from the middle a finger still hits the control. */
    const reach = (stepX: number, stepY: number): number => {
      let way = 0
      while (isPressed(area, x + stepX * (way + 1), y + stepY * (way + 1))) way++
      return way
    }
    const [start, end, above, below] = [reach(-1, 0), reach(1, 0), reach(0, -1), reach(0, 1)]
    const size = [start + end + 1, above + below + 1]
    return [
      ...(Math.min(...size) < FINGER ? [`measures only ${size.join(' x ')} to a finger`] : []),
      // Other controls lie on a map, and above and below on the halves of a viewer.
      ...(view.computedRole !== 'region' &&
      (Math.min(start, end) < width / 2 - 2 ||
        (height < innerHeight && Math.min(above, below) < height / 2 - 2))
        ? ['lies partly under a neighbour']
        : []),
    ]
  }

  const faultsOf = (view: Element): string[] => {
    const { computedRole: role, computedName: name } = view
    const state = states[role]
    return [
      ...(['', 'generic', 'none'].includes(role) ? ['has no role'] : []),
      ...(name.trim() ? [] : ['has no name']),
      ...(state && !view.hasAttribute(state) ? [`has no ${state}`] : []),
      // A link in the middle of a text is as high as its line.
      ...(getComputedStyle(view).display === 'inline' || view.ariaDisabled === 'true'
        ? []
        : faultsOfArea(view)),
    ].map(fault => `${role} "${name || view.textContent}" ${fault}`)
  }

  return [...document.querySelectorAll('#root *')]
    .filter(view => view.getClientRects().length > 0 && !view.closest('[aria-hidden=true]'))
    .filter(view => takesPresses(view) && !isPassive(view))
    .flatMap(faultsOf)
}

/** The rules that make no sense for an application, each with its reason. */
const pointless = [
  // A document has a main part and an outline. Screens come and go, and phones know neither.
  'region',
  'landmark-one-main',
  'page-has-heading-one',
  // The tab key stops by itself at what scrolls and holds no control.
  'scrollable-region-focusable',
  // The colours are the design's, and most texts lie over something that axe cannot see through.
  'color-contrast',
]

const faultsByAxe = async (page: Page): Promise<string[]> => {
  await page.evaluate(axe.source)
  const { violations } = await page.evaluate(
    off => window.axe.run({ rules: Object.fromEntries(off.map(rule => [rule, { enabled: false }])) }),
    pointless,
  )
  return violations.flatMap(({ id, nodes }) => nodes.map(({ html }) => `${id}: ${html}`))
}

const openSample = async (context: BrowserContext, name: string) => {
  const page = await context.newPage()
  await page.goto(`${process.env.APPLICATION_URL}/?look=${encodeURIComponent(name)}`)
  if (name) await page.waitForSelector('#root > div > *', { state: 'attached' })
  await page.waitForFunction(() => document.fonts.size > 0 && document.fonts.status === 'loaded')
  await page.waitForTimeout(300)
  return page
}

test.use({ trace: 'off' })

/** Each in a browser of its own: one that shows several pages draws those behind late, and they do not know their sizes. */
const SHARES = 4

for (let share = 0; share < SHARES; share++)
  test(`every sample is fit for fingers, keyboards and screen readers, share ${share + 1}`, async ({
    browser,
  }) => {
    const context = await browser.newContext({ reducedMotion: 'reduce' })
    const first = await openSample(context, '')
    const names = (await first.evaluate(() => window.sampleNames)).filter((_, at) => at % SHARES === share)
    await first.close()
    test.setTimeout(names.length * 20_000)
    const faults: Record<string, string[]> = {}
    for (const name of names) {
      const page = await openSample(context, name)
      // The second scrolls the page to and fro.
      const found = [...(await faultsByAxe(page)), ...(await page.evaluate(faultsOfControls))]
      if (found.length > 0) faults[name] = found
      await page.close()
    }
    expect(faults).toEqual({})
  })
