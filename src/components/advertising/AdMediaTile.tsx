/*
 * Draws one medium of an advertisement in the first state that fits: an upload in progress, a
 * picture, a file left unsent, or a button to add one. The upload object supplies the progress,
 * the unsent file and the ways to select and send; the owner of the tile supplies the picture and
 * what opening and clearing it do. The add button and the box style are also used by the sheet
 * that chooses a cover.
 */
import { observer } from 'mobx-react-lite'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Icon } from '../../elements/Icon'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { AdUpload } from '../../models/advertising/AdUpload'
import { strings } from '../../translations'
import type { GlyphName } from '../../utils/glyphs'
import { Theme, withOpacity } from '../../utils/theme'

/**
 * Translation keys and icon for each kind of upload. `satisfies` demands an entry for each kind
 * and a known glyph, while `as const` keeps the exact keys.
 */
const looks = {
  photo: { name: 'common.photo', add: 'common.photo.add', record: 'common.camera.add', icon: 'image' },
  video: { name: 'common.video', add: 'common.video.add', record: 'common.video.record', icon: 'play_btn' },
} as const satisfies Record<AdUpload['kind'], { icon: GlyphName; [key: string]: string }>

/** Offers the camera and the photos of the device. */
const chooseAdMedia = ({ kind, selectFromCamera, selectFromGallery }: AdUpload) =>
  appProvider.application.showMediaMenu({
    [looks[kind].record]: selectFromCamera,
    'common.gallery.add': selectFromGallery,
  })

interface AdMediaTileProps {
  upload: AdUpload
  /** The picture of what the advertisement has; empty when it has none. */
  url: string
  /**
   * Used only when there is a picture; a press on an unsent file sends it again instead.
   */
  onOpen: () => void
  /**
   * Not called for an unsent file, whose cross only makes the upload forget it.
   */
  onClear: () => void
}

/** The place of the photo or the video in the form. */
export const AdMediaTile = observer(({ upload, url, onOpen, onClear }: AdMediaTileProps) => {
  const { kind, progress, unsent, send, setUnsent } = upload
  const name = strings(looks[kind].name)
  // Compared with undefined because 0 is progress too and has to show as 0%; 0.426 shows as 43%.
  // Being first, it hides an existing picture while an upload runs.
  if (progress !== undefined)
    return (
      <View
        role="progressbar"
        aria-label={name}
        aria-valuenow={Math.round(progress * 100)}
        style={[mediaTile, styles.half]}
      >
        <Spinner aria-hidden size="large" />
        <AppText size={12} color={Theme.darkGrayIconColor}>{`${Math.round(progress * 100)}%`}</AppText>
      </View>
    )
  // Goes before the unsent file, so sending again is offered only while the advertisement has no
  // picture here.
  if (url)
    return (
      <Filled
        name={name}
        glyph={kind === 'video' ? 'faPlay' : undefined}
        url={url}
        {...{ onOpen, onClear }}
      />
    )
  // A photo can be shown from its own file. A video passes an empty url, which leaves the reload
  // glyph on the bare box. `setUnsent` without an argument drops the file, and the add button
  // returns.
  if (unsent)
    return (
      <Filled
        name={`${strings('common.refresh')}, ${name}`}
        glyph="reload"
        url={kind === 'photo' ? unsent.url : ''}
        onOpen={() => send(unsent)}
        onClear={() => setUnsent()}
      />
    )
  return <AddMediaButton upload={upload} style={styles.half} />
})

interface AddMediaButtonProps {
  upload: AdUpload
  style?: StyleProp<ViewStyle>
}

/**
 * The caller's style comes after the shared box and so wins: the cover sheet makes the tile 200
 * high in place of 100. The upload's select methods are read at the press, not when the button is
 * drawn.
 */
export const AddMediaButton = ({ upload, style }: AddMediaButtonProps) => {
  const { add, icon } = looks[upload.kind]
  return (
    <Touchable onPress={() => chooseAdMedia(upload)} style={[mediaTile, style]}>
      <Icon name={icon} size={aligned(22)} color={Theme.blueGrayIconColor} />
      <AppText color={Theme.darkGrayIconColor} style={styles.text}>
        {strings(add)}
      </AppText>
    </Touchable>
  )
}

interface FilledProps extends Omit<AdMediaTileProps, 'upload'> {
  name: string
  glyph?: GlyphName
}

/**
 * The two touchables are siblings, not nested, and the cross comes later so that it lies over the
 * picture and takes its own presses.
 */
const Filled = ({ name, glyph, url, onOpen, onClear }: FilledProps) => (
  <View style={[mediaTile, styles.half]}>
    <Touchable aria-label={name} onPress={onOpen} style={styles.picture}>
      {url !== '' && <FastImageWithIndicator source={{ uri: url }} style={StyleSheet.absoluteFill} />}
      {glyph && (
        <View style={styles.glyph}>
          <Icon name={glyph} size={aligned(20)} color={Theme.bgColor} />
        </View>
      )}
    </Touchable>
    <Touchable
      aria-label={`${strings('common.delete')}, ${name}`}
      onPress={onClear}
      hitSlop={CLEAR_AREA}
      style={styles.clear}
    >
      <Icon name="close" size={aligned(10)} color={Theme.bgColor} />
    </Touchable>
  </View>
)

const { aligned } = Theme
/** The tile ends soon above it. */
const CLEAR_AREA = { top: aligned(8), bottom: aligned(14), left: aligned(14), right: aligned(8) }
/**
 * Darkens what is behind the white-on-picture marks, so that they stand out from whatever the
 * picture shows.
 */
const SHADE = withOpacity(Theme.mainDark, 0.4)

/**
 * `overflow` is what cuts the absolutely placed picture to the rounded corners.
 */
export const mediaTile = {
  height: aligned(100),
  alignItems: 'center',
  justifyContent: 'center',
  gap: Theme.space8,
  overflow: 'hidden',
  borderRadius: aligned(16),
  backgroundColor: Theme.bg2GrayColor,
} as const

/**
 * The cross measures 24 and `CLEAR_AREA` adds 8 and 14 each way, so 46 by 46 can be pressed. The 8
 * above matches its distance from the top of the tile.
 */
const styles = StyleSheet.create({
  half: { flex: 1 },
  text: { textAlign: 'center', paddingHorizontal: Theme.space8 },
  picture: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  glyph: {
    width: aligned(40),
    height: aligned(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(20),
    backgroundColor: SHADE,
  },
  clear: {
    position: 'absolute',
    top: aligned(8),
    end: aligned(8),
    width: aligned(24),
    height: aligned(24),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(12),
    backgroundColor: SHADE,
  },
})
