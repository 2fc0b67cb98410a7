import type { AdvertisingList } from '../../models/advertising/AdvertisingList'

export const SpacesAdsList = (_: { list: AdvertisingList }) => null
