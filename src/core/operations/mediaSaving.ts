import { downloadFile } from '../../platform/downloads'
import { photoLibrary } from '../../platform/photoLibrary'
import { openShareSheet } from '../../platform/shareSheet'
import { strings } from '../../translations'
import { getDownloadName, getMediaFileName } from '../../utils/fileNames'
import type { Application } from '../Application'
import { operations } from './operations'

/** Whoever refuses is told why nothing happens. */
const mayAddPictures = async (app: Application): Promise<boolean> => {
  const isGranted = await app.visitSystemScreen(photoLibrary.requestAdding).catch(() => false)
  if (!isGranted) app.showSnackMessage(strings('image.permission'))
  return isGranted
}

const addToPhotos = async (app: Application, url: string, name: string, told: string): Promise<void> => {
  await photoLibrary.add(url, name)
  app.showSnackMessage(strings(told))
}

type Use = (url: string, name: string) => Promise<unknown>

/** The file is there for as long as `use` takes. */
const withDownload = async (address: string, use: Use): Promise<void> => {
  const name = getDownloadName(address)
  const file = await downloadFile(address, name)
  await use(file.url, name).finally(file.remove)
}

const attempt = (app: Application, work: Promise<void>): Promise<void> =>
  work.catch(error => app.logger.error('A picture could not be saved or shared', error))

/** Pictures on their way to the user's photos and to other applications. */
export const mediaSavingOperations = operations({
  /** False when the share sheet could not open. Closing it without a choice is no failure. */
  async shareImage(url: string, type: string): Promise<boolean> {
    if (!url || !type) return false
    return openShareSheet({ file: { uri: url, type } }).then(
      () => true,
      () => false,
    )
  },

  /** Asks what to do with a picture of this device. Ends when the menu closes, for whatever reason. */
  shareAndSaveToGalleryImage(url: string, type: string): Promise<void> {
    const share = () => {
      void this.shareImage(url, type)
      this.modal.hide()
    }
    const save = async () => {
      const closeMenu = this.modal.closerOfCurrent()
      const add = () => addToPhotos(this, url, getMediaFileName(url), 'common.photo.saved.success')
      if (url && (await mayAddPictures(this))) await attempt(this, add())
      closeMenu()
    }
    const items = [
      { title: strings('common.share'), onPress: share },
      { title: strings('common.save'), onPress: save },
    ]
    return new Promise(resolve => this.showMenuModal(items, resolve))
  },

  async saveImageAttachment(address: string): Promise<void> {
    if (!address || !(await mayAddPictures(this))) return
    const add: Use = (url, name) => addToPhotos(this, url, name, 'image.saved')
    await attempt(this, withDownload(address, add))
  },

  async shareImageAttachment(address: string, type: string): Promise<void> {
    const share: Use = url => this.shareImage(url, type)
    if (address) await attempt(this, withDownload(address, share))
  },
})
