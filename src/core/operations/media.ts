import { Queue } from '../../api/Queue'
import type { MediaGuide, MediaGuideItem } from '../../models/kit/MediaGuide'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { middleSquare } from '../../models/media/cropFrame'
import type { PickerOptions } from '../../models/media/PickedMedia'
import { photoLibrary } from '../../platform/photoLibrary'
import { pictures } from '../../platform/pictures'
import { strings } from '../../translations'
import { operations } from './operations'

const MARKER = { width: 52, height: 52 }
/** The map asks for hundreds, and each one takes the memory of the whole picture. */
const markers = new Queue(4)

export const mediaOperations = operations({
  /** Lets the user choose or take one picture and hands over its address. */
  showMediaSelector(onChoose: (url: string) => void, options?: PickerOptions): Promise<void> {
    return this.showMediaMenu(
      {
        'common.camera.add': () => this.requestCamera('Avatar', 'photo', options),
        'common.gallery.add': () => this.selectMedia('Avatar', options),
      },
      ([picture]) => picture && onChoose(picture.url),
    )
  },

  /** The menu of the ways to photos, videos or files, by their titles. `take` gets what the chosen one has brought. */
  async showMediaMenu<Picked>(
    ways: Record<string, () => Promise<Picked>>,
    take: (picked: Picked) => unknown = () => {},
  ): Promise<void> {
    const rows = Object.entries(ways).map(([title, pick]) => ({
      title: strings(title),
      onPress: async () => void take(await pick()),
    }))
    await this.openAfter(this.getMediaMenuItems(rows), items => this.showMenuModal(items))
  },

  /** Who shares only some photos with the application can add to them from its own menus. */
  async getMediaMenuItems(items: ModalMenuItem[]): Promise<ModalMenuItem[]> {
    if (!(await this.selectedLimitedPhotos())) return items
    const addMore = async () => {
      const closeMenu = this.modal.closerOfCurrent()
      await this.openLimitedPhotosPicker().finally(closeMenu)
    }
    return [...items, { title: strings('permissions.media.add_more'), onPress: addMore }]
  },

  selectedLimitedPhotos(): Promise<boolean> {
    return photoLibrary.isLimited()
  },

  openLimitedPhotosPicker(): Promise<void> {
    return this.visitSystemScreen(photoLibrary.chooseShared)
  },

  /** The local file of a picture's small copy for the map. */
  async processThumbnail(address: string): Promise<string | undefined> {
    if (!address) return undefined
    const cut = { region: middleSquare, resize: () => MARKER, format: 'png' } as const
    try {
      return (await markers.run(() => pictures.cut(address, cut))).url
    } catch (error) {
      this.logger.error(`Error with process cover image ${address}, ${error}`)
      return undefined
    }
  },

  /** `onNextPress` runs when the user has read the guide and goes on. */
  showMediaInfoModal(onNextPress: () => unknown, items?: MediaGuideItem[], config?: MediaGuide): void {
    this.modal.show(this.modalRenderers.mediaInfo(this.modal, onNextPress, items, config))
  },

  showMediaHelperModal(): void {
    this.modal.show(this.modalRenderers.mediaHelperModal(this.modal))
  },

  /** One picture on the whole screen. */
  showImageViewModal(uri: string): void {
    this.modal.show(this.modalRenderers.createImageViewRenderer(this.modal, uri))
  },
})
