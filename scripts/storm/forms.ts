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

const isOpen = ({ isField, isEmpty, name }: Control) => isField && isEmpty && !/^search/i.test(name)

/** Goes through with a form, from sheet to sheet and from screen to screen. */
export const fillIn = async (person: Person): Promise<string | undefined> => {
  const { page, chance } = person
  const taps: string[] = []
  while (taps.length < STAMINA) {
    const fields = (await controlsOf(person)).filter(isOpen)
    for (const { name, x, y } of fields) {
      await page.mouse.click(x, y)
      await page.keyboard.press('ControlOrMeta+a')
      await page.keyboard.insertText(answers.find(([asked]) => asked.test(name))?.[1] ?? '')
    }
    const ways = (await controlsOf(person)).filter(({ name }) => onward.test(name))
    if (!ways.length) break
    const { name, x, y } = chance.pick(ways)
    // A way that leads nowhere is not worth a third try.
    if (taps.filter(tapped => tapped === name).length > 1) break
    await page.mouse.click(x, y)
    person.tapped = `${person.place} ${name}`
    taps.push(name)
    // The next question comes in its own time.
    await page.waitForTimeout(chance.between(300, 800))
    await lookAround(person)
  }
  return taps.length ? `answers what is asked and taps "${taps.join('", "')}"` : undefined
}
