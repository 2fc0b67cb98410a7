import { afterEach, beforeEach, vi } from 'vitest'
import type { PickedMedia } from '../../models/media/PickedMedia'
import { mediaPicker } from '../../platform/mediaPicker'
import { pictures } from '../../platform/pictures'

export const photo = (name: string): PickedMedia => ({
  url: `/${name}`,
  filename: name,
  mime: 'image/heic',
  width: 400,
  height: 300,
  size: 9,
})

/** The library of the device, which each test fills, and what cuts pictures of 4000 x 3000 there. */
export const choose = vi.spyOn(mediaPicker, 'choose')
export const cut = vi.spyOn(pictures, 'cut')

beforeEach(() => {
  cut.mockImplementation(async (url, { region, resize }) => ({
    url: `${url}.cut`,
    size: 5,
    ...resize(region({ width: 4000, height: 3000 })),
  }))
})
afterEach(() => void vi.resetAllMocks())
