import type { Person } from './Person.ts'

export interface Control {
  name: string
  x: number
  y: number
  isField: boolean
  /** A field that nobody has filled in yet, or what opens one. */
  isEmpty: boolean
  /** One of several answers, which nobody has chosen. */
  isChoice: boolean
  /** The rows of a list have other names, but the same place and size. */
  shape: string
}

/** What a finger can reach now. Runs in the page. */
const findControls = (): Control[] => {
  const kinds = ['button', 'tab', 'link', 'checkbox', 'radio', 'switch', 'menuitem', 'option']
  const found = document.querySelectorAll<HTMLElement>(
    `${kinds.map(kind => `[role=${kind}]`).join()},button,input,textarea,[contenteditable=true]`,
  )
  return [...found].flatMap(element => {
    const { left, top, width, height } = element.getBoundingClientRect()
    const [x, y] = [left + width / 2, top + height / 2]
    const reached = width && height ? document.elementFromPoint(x, y) : null
    if (!reached || !element.contains(reached) || element.ariaDisabled === 'true') return []
    const fields = 'input,textarea,[contenteditable=true]'
    const isField = element.matches(fields)
    // What opens a field in a sheet shows it as it is, where nobody can type.
    const field = isField ? element : element.querySelector(`:scope > [inert]:is(${fields})`)
    return [
      {
        name: element.ariaLabel || element.getAttribute('placeholder') || element.textContent || '',
        x,
        y,
        isField,
        // A nickname begins with its sign, and a number with the country's code.
        isEmpty:
          field !== null &&
          /^(@|\+\d{0,3}\s*)?$/.test((field as HTMLInputElement).value ?? field.textContent),
        isChoice:
          element.matches('[role=radio],[role=option],[role=checkbox]') && element.ariaChecked !== 'true',
        shape: [left, width, height].map(Math.round).join(),
      },
    ]
  })
}

/** A text as the names of controls have it, in one line and without icons, which are letters of a font of their own. */
export const shownName = (text: string): string =>
  text
    .replace(/[\s\p{Co}]+/gu, ' ')
    .trim()
    .slice(0, 50)

/** What a finger can reach now, by its English names: people know their way in every language. */
export const controlsOf = async ({ page, english }: Pick<Person, 'page' | 'english'>): Promise<Control[]> => {
  const controls = await page.evaluate(findControls)
  return controls.map(control => {
    // A tab's name may end with the number of what is new there.
    const [name = '', number = ''] = shownName(control.name).split(/(\d+)$/)
    return { ...control, name: (english.get(name) ?? name) + number }
  })
}

/** What says that something is on its way, where the user sees it. Runs in the page. */
export const findSpinners = (): string[] => {
  const found = document.querySelectorAll<HTMLElement>('[role=progressbar]:not([aria-valuenow])')
  return [...found].flatMap(element => {
    const { left, top, width, height } = element.getBoundingClientRect()
    const reached = document.elementFromPoint(left + width / 2, top + height / 2)
    const isSeen =
      reached &&
      (reached.contains(element) || element.contains(reached)) &&
      element.checkVisibility({ opacityProperty: true, visibilityProperty: true })
    return isSeen ? [`at ${Math.round(left)}, ${Math.round(top)}`] : []
  })
}
