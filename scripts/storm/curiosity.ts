import { type Control, controlsOf } from './controls.ts'
import type { Person } from './Person.ts'

/** One of them, by what it is known for; rather one whose like was seldom chosen. */
export const choose = <T>(
  { chance, used }: Person,
  from: readonly T[],
  marks: (one: T) => string[],
): T | undefined => {
  const weights = from.map(one =>
    marks(one).reduce((weight, mark) => weight / (1 + (used.get(mark) ?? 0)) ** 2, 1),
  )
  let left = chance.next() * weights.reduce((sum, weight) => sum + weight, 0)
  const chosen = from.find((_, at) => {
    left -= weights[at] ?? 0
    return left < 0
  })
  if (chosen) for (const mark of marks(chosen)) used.set(mark, (used.get(mark) ?? 0) + 1)
  return chosen
}

/** Notices where the last tap has led, and whatever nobody has written. */
export const lookAround = async (person: Person): Promise<void> => {
  const { page, used, ways, seen, problems } = person
  const { place, nonsense } = await page.evaluate(() => ({
    place: window.device.application.model.appCtrl?.currentScreen ?? '',
    nonsense: /.{0,40}(undefined|\bnull\b|NaN|\[object |Invalid Date).{0,40}/.exec(
      document.getElementById('root')?.textContent ?? '',
    )?.[0],
  }))
  if (nonsense) problems.push(`${place} says "${nonsense}"`)
  if (place !== person.place) ways.set(person.tapped, place)
  used.set(place, (used.get(place) ?? 0) + 1)
  seen.add(place)
  Object.assign(person, { place, tapped: '' })
}

/** A control, rather one that was seldom tapped and leads where nobody has been. All rows of a list tempt like one. */
export const chooseControl = async (person: Person, isWanted: (control: Control) => boolean) => {
  const { place, ways } = person
  const itself = ({ name }: Control) => `${place} ${name}`
  const controls = (await controlsOf(person)).filter(isWanted)
  const alike = choose(person, Object.entries(Object.groupBy(controls, ({ shape }) => shape)), ([shape]) => [
    `${place} ${shape}`,
  ])
  const chosen = choose(person, alike?.[1] ?? [], control =>
    [itself(control), ways.get(itself(control))].filter(mark => mark !== undefined),
  )
  if (chosen) person.tapped = itself(chosen)
  return chosen
}
