/**
 * Makes the drawings of the application from their sources:
 *
 *   npx node scripts/drawings/index.ts               everything
 *   npx node scripts/drawings/index.ts font slides   some of it
 */
import { makeAppIcon } from './appIcon.ts'
import { makeFirstSlides } from './firstSlide.ts'
import { makeFont } from './font.ts'
import { makeSlides } from './onboarding.ts'
import { makePictures } from './pictures.ts'
import { makeSounds } from './sounds.ts'
import { makeSplash } from './splash.ts'
import { Studio } from './studio.ts'
import { makeTown } from './town/town.ts'

const inStudio = (scale: number, make: (studio: Studio) => Promise<unknown>) => async () => {
  const studio = await Studio.open(scale)
  await make(studio).finally(() => studio.close())
}

/** In this order: the pictures use the font. */
const drawings = {
  font: makeFont,
  animations: () => {
    makeSplash()
    makeFirstSlides()
  },
  icon: makeAppIcon,
  sounds: makeSounds,
  pictures: inStudio(3, makePictures),
  slides: inStudio(3, makeSlides),
  town: inStudio(1, makeTown),
}

const wanted = process.argv.slice(2)
const unknown = wanted.filter(name => !(name in drawings))
if (unknown.length)
  throw new Error(`There is no ${unknown.join(', ')}: choose from ${Object.keys(drawings).join(', ')}.`)
for (const [name, make] of Object.entries(drawings)) {
  if (wanted.length && !wanted.includes(name)) continue
  console.log(name)
  await make()
}
