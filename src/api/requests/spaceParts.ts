/*
 * Turns a space into the named parts of a form, with one builder each for creating, changing and
 * showing or hiding it. The builders share position, categories and pictureAt, and rely on form
 * leaving out parts that are undefined, while an empty string is sent.
 */
import type { Space4Export } from '../records/spaces'
import type { form } from '../request'
import { pictureAt } from './pictures'

/**
 * Taken from the parameter of form, so the builders follow whatever form accepts.
 */
type Parts = Parameters<typeof form>[0]

/**
 * The two coordinates go together or not at all. A missing one or a 0 leaves out both: lat 60 with
 * lng 0 gives no parts.
 */
const position = (lat?: number, lng?: number): Parts =>
  lat && lng ? { 'space[lat]': lat, 'space[lng]': lng } : {}

/**
 * The position in the list becomes the number in the name: [{ id: '4' }] gives [0][category_id] =
 * '4' and [0][primary] = false. A missing or empty list gives no parts.
 */
const categories = (chosen: Space4Export['categories'] = []): Parts =>
  Object.assign(
    {},
    ...chosen.map(({ id, primary }, at) => ({
      [`space[space_categories][${at}][category_id]`]: id,
      [`space[space_categories][${at}][primary]`]: Boolean(primary),
    })),
  )

/**
 * The basic fields are sent even when empty, and a missing enabled counts as false. Profession,
 * description and website are left out when empty, unlike in changedSpace, where an empty text has
 * to arrive to clear the old one.
 */
export const newSpace = (space: Space4Export): Parts => ({
  'space[name]': space.name ?? '',
  'space[type]': space.type ?? '',
  'space[address]': space.address ?? '',
  'space[access_type]': space.access_type ?? '',
  'space[enabled]': Boolean(space.enabled),
  'space[alias]': space.alias ?? '',
  ...position(space.lat, space.lng),
  'space[cover]': pictureAt(space.cover, 'image/jpeg', 'image.jpg'),
  'space[avatar]': pictureAt(space.avatar, 'image/jpeg', 'avatar.jpg'),
  'space[profession]': space.profession || undefined,
  'space[description]': space.description || undefined,
  'space[website]': space.website || undefined,
  'space[brand_ids][]': space.brandsIds,
  ...Object.assign(
    {},
    ...(space.tabs ?? []).map(({ type }, at) => ({
      [`space[tabs][${at}][visible]`]: true,
      [`space[tabs][${at}][type]`]: type,
    })),
  ),
  ...categories(space.categories),
})

/**
 * A change sends what the record holds, and the server keeps whatever is not sent. Profession, description,
 * status and website can be emptied.
 */
export const changedSpace = (space: Space4Export): Parts => ({
  ...categories(space.categories),
  'space[cover]': pictureAt(space.cover, 'image/jpg', 'image.jpg'),
  'space[avatar]': pictureAt(space.avatar, 'image/jpg', 'avatar.jpg'),
  'space[name]': space.name || undefined,
  'space[profession]': space.profession,
  'space[description]': space.description,
  'space[status]': space.status,
  'space[website]': space.website,
  'space[address]': space.address || undefined,
  'space[type]': space.type || undefined,
  ...position(space.lat, space.lng),
  'space[enabled_until]': space.enabled_until || undefined,
  'space[alias]': space.alias || undefined,
})

/** Whoever changes their visibility is shown where their device is. No end time means no end. */
export const spaceVisibility = (
  space: Space4Export,
  { defined, latitude, longitude }: { defined: boolean; latitude: number; longitude: number },
): Parts => ({
  'space[enabled]': space.enabled,
  'space[is_public]': space.is_public,
  'space[enabled_until]': space.enabled_until || undefined,
  ...(defined && { 'space[lat]': latitude, 'space[lng]': longitude }),
})
