/** Makes every drawing of the application from its sources: `node scripts/drawings/index.ts`. */
import { makeAppIcon } from './appIcon.ts'
import { makeFirstSlides } from './firstSlide.ts'
import { makeFont } from './font.ts'
import { makeSlides } from './onboarding.ts'
import { makePictures } from './pictures.ts'
import { makeSounds } from './sounds.ts'
import { makeSplash } from './splash.ts'
import { Studio } from './studio.ts'

await makeFont()
makeSplash()
makeFirstSlides()
makeSounds()
await makeAppIcon()
const studio = await Studio.open(3)
await makePictures(studio)
await makeSlides(studio)
await studio.close()
