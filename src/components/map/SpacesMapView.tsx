export const SpacesMapView = (_: object) => null
