/*
 * Lets one or two played people act at random on a backend of their own, until the steps are done
 * or something is wrong. Each step picks a person, has them do one thing and writes it to the
 * story and the diary. Noted problems end the storm after any step, while the slower round of
 * checks waits for a rest or the last step. One chance, made from the seed, serves all these
 * draws, so one more draw anywhere changes every later step.
 */
import { appendFileSync, mkdirSync, writeFileSync } from 'node:fs'
import type { Browser } from '@playwright/test'
import { startForTests } from '../../backend/askForTests.ts'
import { Chance } from '../../backend/seed/chance.ts'
import { checks } from './checks.ts'
import { choices } from './choices.ts'
import { lookAround } from './curiosity.ts'
import { mishaps } from './mishaps.ts'
import { devices, openPhone, type Person, phones } from './Person.ts'

const OUTPUT = 'build/storm'
/** Steps between two rests. */
const REST = 60
const LAST_STEPS = 25

interface Storm {
  seed: number
  steps: number
  /** Gets the screens that were open, by their routes. */
  seen?: Set<string>
}

const everything = [...choices, ...mishaps]

/**
 * Draws by weight, and again whenever a choice returns nothing because it doesn't fit now. With
 * the mishaps alone, 18 in all, a draw of 0.5 leaves 9: the first takes 8, the second 2, which
 * falls below zero and is chosen.
 */
const act = async (person: Person): Promise<string> => {
  await lookAround(person)
  const { chance, place } = person
  const all = everything.reduce((sum, { often }) => sum + often, 0)
  for (;;) {
    let left = chance.next() * all
    const choice = everything.find(({ often }) => {
      left -= often
      return left < 0
    })
    const words = await choice?.does(person)
    if (words) return `${place} ${words}`
  }
}

/** People do what comes to their minds, over a network that comes and goes. Fails with all it takes to do it again. */
export const storm = async (
  browser: Browser,
  url: string,
  { seed, steps, seen = new Set() }: Storm,
): Promise<void> => {
  const backend = await startForTests()
  const chance = new Chance(seed)
  // An even seed gets one phone, an odd one two.
  const people = await Promise.all(
    phones
      .slice(0, 1 + (seed % 2))
      .map(accounts => openPhone(browser, url, { accounts, chance, backend, seen }, chance.pick(devices))),
  ).catch(async error => {
    await backend.stop()
    throw error
  })
  const story: string[] = []
  let actor = people[0] as Person
  // Written line by line, for whoever waits for the end.
  mkdirSync(OUTPUT, { recursive: true })
  const diary = `${OUTPUT}/seed-${seed}.txt`
  writeFileSync(diary, '')
  const fail = async (fault: string) => {
    const picture = `${OUTPUT}/seed-${seed}.png`
    await actor.page.screenshot({ path: picture }).catch(() => {})
    const last = story.slice(-LAST_STEPS).join('\n  ')
    throw new Error(
      `${fault}\n  ${last}\nThe picture is ${picture}. Again: npm run storm -- --seed=${seed} --steps=${steps}`,
    )
  }
  try {
    for (let step = 1; step <= steps; step++) {
      actor = chance.pick(people)
      const line = `${step}. ${people.indexOf(actor) + 1}: ${await act(actor)}`
      story.push(line)
      appendFileSync(diary, `${line}\n`)
      await actor.page.waitForTimeout(chance.between(20, 250))
      for (const person of people) if (person.problems[0]) await fail(person.problems[0])
      // One person rests after 60 steps, two after 120 between them.
      if (step % (REST * people.length) && step < steps) continue
      // The loop sets `actor` itself, since `fail` takes its picture from there.
      for (actor of people)
        for (const check of checks) {
          const found = await check(actor)
          const fault = actor.problems[0] ?? found
          if (fault) await fail(fault)
        }
    }
  } catch (error) {
    // A step that hangs is a fault too.
    if (!String(error).includes('Again: npm')) await fail(String(error))
    // `fail` always throws, so only errors that already tell the story get here.
    throw error
  } finally {
    for (const { page } of people) await page.context().close()
    await backend.stop()
  }
}
