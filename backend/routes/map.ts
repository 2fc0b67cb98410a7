/*
 * Answers four fixed addresses with the map's style and shapes; nothing in the request is read,
 * and only the world's shapes come from a call made per request.
 */
import { bare } from '../http/answers.ts'
import { forEverybody } from '../http/router.ts'
import { mapStyle } from '../town/mapStyle.ts'
import { houseShapes, townShapes } from '../town/shapes.ts'
import { worldShapes } from '../town/world.ts'

export const mapRoutes = forEverybody('/map', {
  'GET /style.json': () => bare(mapStyle),
  'GET /world.json': () => bare(worldShapes()),
  'GET /town.json': () => bare(townShapes),
  'GET /houses.json': () => bare(houseShapes),
})
