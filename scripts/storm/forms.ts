import { type Control, controlsOf } from './controls.ts'
import { lookAround } from './curiosity.ts'
import type { Person } from './Person.ts'

/** What people answer who mean it, by the name of the field. */
const answers: [RegExp, string][] = [
  [/phone|number/i, '+12025550177'],
  [/code/i, '1234'],
  [/mail/i, 'anna@lindhaven.example'],
  [/link|site/i, 'https://lindhaven.example'],
  [/nickname|page/i, '@river.house'],
  [/./, 'Coffee by the river'],
]

/** What brings a form to its end. */
const onward = new RegExp(
  `^(${[
    'next|continue|done|save|send|publish|post|pay|buy|sign (in|up)|apply|accept|confirm|ok|yes|join|got it',
    'create|add|edit|name|interests|choose|open image library|what’s new',
    'more|brand|become|write to|open chat|statistics|complain|reply',
    'personal|see what|keep up|talk to|share your|be found|start',
  ].join('|')})\\b`,
  'i',
)
/** How often they go on before something else comes to their minds. */
const STAMINA = 12
const MOST_LOOKS = 6

const isOpen = ({ isField, isEmpty, name }: Control) => isField && isEmpty && !/^search/i.test(name)

/** The next question comes in its own time, or never. */
const hasChanged = async (person: Person, before: Control[]): Promise<boolean> => {
  for (let look = 0; look < MOST_LOOKS; look++) {
    await person.page.waitForTimeout(person.chance.between(200, 500))
    if (JSON.stringify(await controlsOf(person)) !== JSON.stringify(before)) return true
  }
  return false
}

/** Goes through with a form, from sheet to sheet and from screen to screen. */
export const fillIn = async (person: Person): Promise<string | undefined> => {
  const { page, chance } = person
  const taps: string[] = []
  const idle = new Set<string>()
  while (taps.length < STAMINA) {
    const fields = (await controlsOf(person)).filter(isOpen)
    for (const { name, x, y } of fields) {
      await page.mouse.click(x, y)
      await page.keyboard.press('ControlOrMeta+a')
      await page.keyboard.insertText(answers.find(([asked]) => asked.test(name))?.[1] ?? '')
    }
    const controls = await controlsOf(person)
    const ways = controls.filter(({ name }) => onward.test(name) && !idle.has(name))
    if (!ways.length) break
    const untried = ways.filter(({ name }) => !taps.includes(name))
    const { name, x, y } = chance.pick(untried.length ? untried : ways)
    await page.mouse.click(x, y)
    person.tapped = `${person.place} ${name}`
    taps.push(name)
    if (!(await hasChanged(person, controls))) idle.add(name)
    await lookAround(person)
  }
  return taps.length ? `answers what is asked and taps "${taps.join('", "')}"` : undefined
}
