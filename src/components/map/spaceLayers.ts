/*
 * Builds the style layers that draw single spaces, their pins and the clusters on the map. Each
 * layer picks its features by a property they carry, such as `avatarThumbnail` or `point_count`,
 * so a feature with two of these is drawn by the layers of both. Order in the array is drawing
 * order, which is why a picture comes before the ring or frame that covers its edge. The selected
 * id is written into the expressions, so a new selection needs a new call.
 */
import { MARKER_LABELS_VISIBILITY_ZOOM } from '../../models/map/MapViewController'
import type { MapLayer } from '../../platform/map/types'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** Of a pin's picture, whose size is 1 in the middle of its frame. */
const PIN = 0.62
/**
 * Pictures and frames of pins share this factor and the normal one, so that they grow together
 * when a space is selected.
 */
const PIN_SELECTED = 0.8
/** From the tip of a pin to the middle of its picture, in pixels of that. */
const PIN_HEIGHT = 37
/** A photo has no border of its own, and hides its corners behind the frame. */
const PHOTO = 0.88

/**
 * Without these two settings the map hides symbols that collide. The first draws this symbol over
 * others, and the second lets others be drawn over it.
 */
const always = (what: 'icon' | 'text') => ({
  [`${what}-allow-overlap`]: true,
  [`${what}-ignore-placement`]: true,
})

/** The spaces on the map, from the lowest layer to the highest. The selected one is larger. */
export const spaceLayers = (selectedSpaceId: string): MapLayer[] => {
  // The map works this expression out for each feature: size(18, 22) gives 22 where `spaceId`
  // equals the selected id and 18 elsewhere. An id that matches nothing leaves all at the normal
  // size.
  const size = (normal: number, selected: number) => [
    'case',
    ['==', ['get', 'spaceId'], selectedSpaceId],
    selected,
    normal,
  ]

  // An icon's offset is multiplied by its size, so the photo's offset is divided by PHOTO to
  // cancel the smaller scale: 37 / 0.88 * 0.62 * 0.88 and 37 * 0.62 both lift the picture by
  // 22.94. A circle's stroke lies outside its radius, so the inner ring covers 13 to 17 and the
  // outer one 16.5 to 18.5, which overlap and leave no gap. Names of the self-employed stay empty
  // below the label zoom. A count of 99 keeps the larger text, and 100 gets the smaller.
  return [
    {
      id: 'profilePointsShadow',
      type: 'circle',
      filter: ['has', 'avatarThumbnail'],
      paint: {
        'circle-radius': size(18, 22),
        'circle-blur': 0.6,
        'circle-opacity': 0.25,
        'circle-translate': [0, 3],
      },
    },
    {
      id: 'profileAvatar',
      type: 'symbol',
      filter: ['has', 'avatarThumbnail'],
      layout: {
        'icon-image': ['get', 'avatarThumbnail'],
        'icon-size': size(0.5, 0.62),
        ...always('icon'),
      },
    },
    // Two rings hide the corners of the picture, which is square.
    {
      id: 'profilePointOuterBorder',
      type: 'circle',
      filter: ['has', 'avatarThumbnail'],
      paint: {
        'circle-radius': size(16.5, 20.5),
        'circle-opacity': 0,
        'circle-stroke-width': size(2, 2.5),
        'circle-stroke-color': Theme.tintColor,
      },
    },
    {
      id: 'profilePointBorder',
      type: 'circle',
      filter: ['has', 'avatarThumbnail'],
      paint: {
        'circle-radius': size(13, 16),
        'circle-opacity': 0,
        'circle-stroke-width': size(4, 5),
        'circle-stroke-color': Theme.bgColor,
      },
    },
    {
      id: 'self_employedpoints',
      type: 'symbol',
      filter: ['has', 'profileAvatarDummy'],
      layout: {
        'icon-image': 'marker_self_employed',
        'icon-anchor': 'bottom',
        'icon-size': size(0.6, 0.75),
        'text-field': ['step', ['zoom'], '', MARKER_LABELS_VISIBILITY_ZOOM, ['get', 'name']],
        'text-anchor': 'top',
        'text-size': Theme.fontSize12,
        ...always('icon'),
        ...always('text'),
      },
      paint: {
        'text-color': Theme.bgColorDarkGray,
        'text-halo-color': Theme.bgColor,
        'text-halo-width': aligned(2),
      },
    },
    {
      id: 'communityImages',
      type: 'symbol',
      filter: ['has', 'coverThumbnail'],
      layout: {
        'icon-image': ['get', 'coverThumbnail'],
        'icon-offset': [0, -PIN_HEIGHT / PHOTO],
        'icon-size': size(PIN * PHOTO, PIN_SELECTED * PHOTO),
        ...always('icon'),
      },
    },
    {
      id: 'communityAvatarDummies',
      type: 'symbol',
      filter: ['has', 'avatarDummy'],
      layout: {
        'icon-image': ['get', 'avatarDummy'],
        'icon-offset': [0, -PIN_HEIGHT],
        'icon-size': size(PIN, PIN_SELECTED),
        ...always('icon'),
      },
    },
    {
      id: 'communityFrames',
      type: 'symbol',
      filter: ['any', ['has', 'coverThumbnail'], ['has', 'avatarDummy']],
      layout: {
        'icon-image': 'map_pin_frame',
        'icon-anchor': 'bottom',
        'icon-size': size(PIN, PIN_SELECTED),
        ...always('icon'),
      },
    },
    {
      id: 'clusteredPointsShadow',
      type: 'circle',
      filter: ['has', 'point_count'],
      paint: {
        'circle-radius': aligned(21),
        'circle-blur': 0.6,
        'circle-opacity': 0.25,
        'circle-translate': [0, aligned(3)],
      },
    },
    {
      id: 'clusteredPoints',
      type: 'circle',
      filter: ['has', 'point_count'],
      paint: {
        'circle-radius': aligned(15),
        'circle-color': Theme.mapClusterColor,
        'circle-stroke-width': aligned(2.5),
        'circle-stroke-color': Theme.bgColor,
      },
    },
    {
      id: 'pointCount',
      type: 'symbol',
      filter: ['has', 'point_count'],
      layout: {
        'text-field': ['get', 'point_count'],
        'text-size': ['case', ['>', ['get', 'point_count'], 99], aligned(10), aligned(12)],
        ...always('text'),
      },
      paint: { 'text-color': Theme.mainDark },
    },
  ]
}
