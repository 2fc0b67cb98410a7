/*
 * Lets the user choose from the phone's library or use its camera, through expo-image-picker. Both
 * ways end in toMedia, which gives the library's assets the application's own form and fills in
 * what the system left out.
 */
import {
  type ImagePickerResult,
  launchCameraAsync,
  launchImageLibraryAsync,
  type MediaType,
  UIImagePickerControllerQualityType as Recording,
  UIImagePickerPreferredAssetRepresentationMode as Representation,
  requestCameraPermissionsAsync,
  VideoExportPreset,
} from 'expo-image-picker'
import type { PickedMedia } from '../../models/media/PickedMedia'
import { getFileExtension, getMediaFileName } from '../../utils/fileNames'
import type { MediaKind, MediaPicker } from './types'

const types: Record<MediaKind, MediaType> = { photo: 'images', video: 'videos' }

/** What iPhones record; other phones leave it to their camera. */
const recordings: [width: number, Recording][] = [
  [1280, Recording.IFrame1280x720],
  [960, Recording.IFrame960x540],
  [640, Recording.VGA640x480],
]

/**
 * When the user backs out assets is null, and the optional call makes that undefined, the answer
 * MediaPicker promises.
 */
const toMedia = ({ assets }: ImagePickerResult): PickedMedia[] | undefined =>
  assets?.map(({ uri, type, width, height, fileName, fileSize, mimeType, duration }) => {
    const filename = fileName ?? getMediaFileName(uri)
    // Without a mimeType it is put together from the asset's kind and the extension: a video with
    // the extension mp4 becomes video/mp4.
    const mime = mimeType ?? `${type === 'video' ? 'video' : 'image'}/${getFileExtension(filename)}`
    // For a photo this is false, which spreads to nothing, so only videos carry a duration.
    const length = mime.includes('video') && { duration: duration ?? 0 }
    return { url: uri, filename, mime, width, height, size: fileSize ?? 0, ...length }
  })

export const mediaPicker: MediaPicker = {
  // An infinite most is passed as 0, which the library takes for no limit of its own.
  choose: async (kinds, most) =>
    toMedia(
      await launchImageLibraryAsync({
        mediaTypes: kinds.map(kind => types[kind]),
        allowsMultipleSelection: most > 1,
        selectionLimit: Number.isFinite(most) ? most : 0,
        orderedSelection: true,
        // Photos in a form that only iPhones can show are converted on the way.
        preferredAssetRepresentationMode: Representation.Compatible,
        videoExportPreset: VideoExportPreset.MediumQuality,
      }),
    ),
  requestCamera: async () => (await requestCameraPermissionsAsync()).status,
  async take(kind, { maxWidth = 640 }) {
    // The list has to run from the widest down, since the first that fits is taken. A maxWidth of
    // 1000 passes over 1280 and gives 960; the default of 640 gives VGA; 500 fits none and falls
    // to Low.
    const videoQuality = recordings.find(([width]) => width <= maxWidth)?.[1] ?? Recording.Low
    const taken = await launchCameraAsync({ mediaTypes: types[kind], videoQuality })
    return toMedia(taken)?.[0]
  },
}
