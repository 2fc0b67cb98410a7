/*
 * Creates, changes and deletes spaces and their tabs. Spaces are sent as forms, whose parts
 * spaceParts builds, while tabs go out as plain objects.
 */
import { Space, type Space4Export, Tab, type Tab4Export } from '../records/spaces'
import { form, nothing, one, optional, path, request, v1 } from '../request'
import { changedSpace, newSpace, spaceVisibility } from './spaceParts'

type ById = { id: string }
type OfSpace = { spaceId: string }
/**
 * With defined false, the coordinates are ignored and no position is sent.
 */
type Place = { latitude: number; longitude: number; defined: boolean }

/**
 * In createTab the space_id stands after the spread, so spaceId wins over one inside the data: '5'
 * replaces '9'. updateTab sends its data unchanged.
 */
export const spaceFormsRequests = {
  createSpace: request((space: Space4Export) => v1.post('/spaces', form(newSpace(space))), one(Space)),
  updateSpace: request(
    ({ id, space }: ById & { space: Space4Export }) =>
      v1.patch(path`/spaces/${id}`, form(changedSpace(space))),
    optional(Space),
  ),
  updateSpaceEnabled: request(
    ({ id, space, location }: ById & { space: Space4Export; location: Place }) =>
      v1.patch(path`/spaces/${id}`, form(spaceVisibility(space, location))),
    optional(Space),
  ),
  deleteSpace: request(({ id }: ById) => v1.delete(path`/spaces/${id}`), nothing),
  createTab: request(
    ({ spaceId, data }: OfSpace & { data: Tab4Export }) =>
      v1.post('/tabs', { tab: { ...data, space_id: spaceId } }),
    optional(Tab),
  ),
  updateTab: request(
    ({ id, data }: ById & { data: Tab4Export }) => v1.patch(path`/tabs/${id}`, { tab: data }),
    optional(Tab),
  ),
}
