/*
 * Picks photos and videos through a file input that is made for each request and never joins the
 * page. Each chosen file gets an object URL and is measured by loading it, as a video element or
 * as a picture, before the whole list is answered.
 */
import type { PickedMedia } from '../../models/media/PickedMedia'
import { pictures } from '../pictures/index.web'
import type { MediaKind, MediaPicker } from './types'

const types: Record<MediaKind, string> = { photo: 'image/*', video: 'video/*' }

const measureVideo = (url: string): Promise<Pick<PickedMedia, 'width' | 'height' | 'duration'>> =>
  new Promise((resolve, reject) => {
    const video = document.createElement('video')
    // The size and length are known only once the metadata is loaded. The element counts in
    // seconds, so 2.5 becomes 2500 milliseconds.
    video.onloadedmetadata = () =>
      resolve({
        width: video.videoWidth,
        height: video.videoHeight,
        duration: Math.round(video.duration * 1000),
      })
    video.onerror = () => reject(new Error('The browser cannot play this video'))
    video.src = url
  })

const toMedia = async (file: File): Promise<PickedMedia> => {
  // The address goes out as the media's url, so it has to outlive the measuring.
  const url = URL.createObjectURL(file)
  const measures = file.type.startsWith('video') ? await measureVideo(url) : await pictures.measure(url)
  return { url, filename: file.name, mime: file.type, size: file.size, ...measures }
}

/** A browser on a phone opens the camera for `capture`; any other asks for a file all the same. */
const openFiles = (kinds: MediaKind[], attributes: object): Promise<PickedMedia[] | undefined> =>
  new Promise(resolve => {
    const input = document.createElement('input')
    Object.assign(input, { type: 'file', accept: kinds.map(kind => types[kind]).join(), ...attributes })
    // The outer promise takes on the fate of the inner one: the files keep their order, and one
    // that cannot be measured rejects the whole choice.
    input.onchange = () => resolve(Promise.all([...(input.files ?? [])].map(toMedia)))
    // Closing the dialog brings no change event, so without this the promise would stay open.
    input.oncancel = () => resolve(undefined)
    input.click()
  })

export const mediaPicker: MediaPicker = {
  choose: (kinds, most) => openFiles(kinds, { multiple: most > 1 }),
  requestCamera: async () => 'granted',
  take: async kind => (await openFiles([kind], { capture: 'environment' }))?.[0],
}
