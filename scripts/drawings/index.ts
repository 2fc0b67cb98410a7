/** Makes every drawing of the application from its sources: `node scripts/drawings/index.ts`. */
import { makeFont } from './font.ts'
import { makePictures } from './pictures.ts'
import { Studio } from './studio.ts'

await makeFont()
const studio = await Studio.open(3)
await makePictures(studio)
await studio.close()
