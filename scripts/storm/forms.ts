import { type Control, controlsOf } from './controls.ts'
import { lookAround } from './curiosity.ts'
import type { Person } from './Person.ts'

/** What people answer who mean it, by the name of the field. No two have the same number in place of the sign. */
const answers: [RegExp, string][] = [
  [/phone|number/i, '+12025550177'],
  [/code/i, '1234'],
  [/mail/i, 'anna@lindhaven.example'],
  [/link|site/i, 'https://lindhaven.example'],
  [/nickname|page/i, '@river.%'],
  [/address/i, 'Mill Street'],
  [/first name/i, 'Anna'],
  [/last name/i, 'Berg'],
  [/./, 'Coffee by the river'],
]

/** What brings a form to its end. */
const onward = new RegExp(
  `^(${[
    'next|continue|done|save|send|publish|post|pay|buy|sign (in|up)|apply|accept|confirm|ok|yes|join|got it',
    'create|add|edit|name|interests|choose|open image library|what’s new',
    'more|brand|become|write to|open chat|statistics|complain|reply',
    'basic|advanced|professional|personal|see what|keep up|talk to|share your|be found|start|mill street',
  ].join('|')})\\b`,
  'i',
)
/** How often they go on before something else comes to their minds. */
const STAMINA = 20
const MOST_LOOKS = 6

const isOpen = ({ isField, isEmpty, name }: Control) => isField && isEmpty && !/^search/i.test(name)

/** The next question comes in its own time, or never. Whatever still moves is no answer yet. */
const hasChanged = async (person: Person, before: Control[]): Promise<boolean> => {
  const old = JSON.stringify(before)
  let last = old
  for (let look = 0; look < MOST_LOOKS; look++) {
    await person.page.waitForTimeout(person.chance.between(200, 500))
    const now = JSON.stringify(await controlsOf(person))
    if (now !== old && now === last) return true
    last = now
  }
  return last !== old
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
      const answer = answers.find(([asked]) => asked.test(name))?.[1] ?? ''
      await page.keyboard.insertText(answer.replace('%', `${chance.between(1, 9999)}`))
    }
    const controls = await controlsOf(person)
    const buttons = controls.filter(({ name, isField }) => !isField && !idle.has(name))
    const ways = buttons.filter(({ name, isEmpty, isChoice }) => !isChoice && (isEmpty || onward.test(name)))
    // However many answers there are, going on tempts as much as one more of them.
    const choices = buttons.filter(({ isChoice }) => isChoice)
    if (choices.length) ways.push(chance.pick(choices))
    if (!ways.length) {
      // What has been typed may still bring answers to choose from.
      if (fields.length && (await hasChanged(person, controls))) continue
      break
    }
    const untried = ways.filter(({ name }) => !taps.includes(name))
    const open = untried.filter(({ isEmpty }) => isEmpty)
    const { name, x, y } = chance.pick([open, untried, ways].find(({ length }) => length) ?? ways)
    await page.mouse.click(x, y)
    person.tapped = `${person.place} ${name}`
    taps.push(name)
    if (!(await hasChanged(person, controls))) idle.add(name)
    await lookAround(person)
  }
  return taps.length ? `answers what is asked and taps "${taps.join('", "')}"` : undefined
}
