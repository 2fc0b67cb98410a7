/*
 * Finds spaces by filter, search, surroundings or the user's own role, and reads the categories
 * and brands. Filtered lists come in pages, the others whole.
 */
import type { SpaceType } from '../records/enumerations'
import { Brand, Category, Space, SpaceShort, type SpacesRequestParams } from '../records/spaces'
import { many, page, path, query, request, v1, v2 } from '../request'

/**
 * getSpaces passes its filters through query, which drops an empty type or a coordinate of 0.
 * getInterestingSpaces instead spells out lat, lng and type in its address.
 */
export const spacesRequests = {
  getSpaces: request((params: SpacesRequestParams) => v1.get(`/spaces${query(params)}`), page(SpaceShort)),
  searchSpaces: request(
    (params: SpacesRequestParams) => v2.get(`/spaces/search${query(params)}`),
    page(SpaceShort),
  ),
  getInterestingSpaces: request(
    ({ lat, lng, type }: { lat: number; lng: number; type: SpaceType }) =>
      v2.get(path`/spaces/around_me/interesting?lat=${lat}&lng=${lng}&type=${type}`),
    many(Space),
  ),
  getWorldDiscoverSpaces: request(
    ({ type }: { type: SpaceType }) => v2.get(path`/spaces/world/interesting?type=${type}`),
    many(Space),
  ),
  getSpacesBySection: request(
    ({ section }: { section?: 'owner' | 'favorite' | 'admin' }) =>
      v1.get(`/users/spaces${query({ section })}`),
    many(Space),
  ),
  getMySpaces: request(() => v1.get('/users/me/spaces'), many(Space)),
  getCategories: request(() => v1.get('/categories'), many(Category)),
  getBrands: request(() => v1.get('/brands'), many(Brand)),
}
