import { downloadFile } from '../../platform/downloads'
import { photoLibrary } from '../../platform/photoLibrary'
import { openShareSheet } from '../../platform/shareSheet'
import type { Shared } from '../../platform/shareSheet/types'
import { strings } from '../../translations'
import { getDownloadName } from '../../utils/fileNames'
import type { Application } from '../Application'
import { ofDevice } from '../failures'
import { operations } from './operations'

/** Whoever refuses is told why nothing happens. */
const mayAddPictures = async (app: Application): Promise<boolean> => {
  const isGranted = await app
    .visitSystemScreen(photoLibrary.requestAdding)
    .catch(ofDevice('The photo library', false))
  if (!isGranted) app.showSnackMessage(strings('image.permission'))
  return isGranted
}

type Use = (url: string, name: string) => Promise<unknown>

/** The file is there for as long as `use` takes. */
const withDownload = async (address: string, use: Use): Promise<void> => {
  const name = getDownloadName(address)
  const file = await downloadFile(address, name)
  await use(file.url, name).finally(file.remove)
}

/** Without a word people would look for the picture among their photos. */
const attempt = (app: Application, work: Promise<void>): Promise<void> =>
  work.catch(error => {
    app.logger.error('A picture could not be saved or shared', error)
    app.showSnackMessage(strings('create_password.alert.description'))
  })

/** A menu of what is done with a picture, which closes once that is done. */
const offer = (app: Application, ways: Record<string, () => Promise<void>>): void =>
  app.showMenuModal(
    Object.entries(ways).map(([title, run]) => ({
      title: strings(title),
      async onPress() {
        const closeMenu = app.modal.closerOfCurrent()
        await run()
        closeMenu()
      },
    })),
  )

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

  /** What can be done with a picture that others have published. */
  showPictureMenu(address: string, type: string): void {
    offer(this, {
      'image.save': () => this.saveImageAttachment(address),
      'common.share': () => this.shareImageAttachment(address, type),
    })
  },

  /** The same for one that somebody has sent in a chat. */
  shareAndSaveToGalleryImage(address: string, type: string): void {
    offer(this, {
      'common.share': () => this.shareImageAttachment(address, type),
      'common.save': () => this.saveImageAttachment(address, 'common.photo.saved.success'),
    })
  },

  /** `done` names what the user reads once it is there. */
  async saveImageAttachment(address: string, done = 'image.saved'): Promise<void> {
    if (!address || !(await mayAddPictures(this))) return
    const add: Use = async (url, name) => {
      await photoLibrary.add(url, name)
      this.showSnackMessage(strings(done))
    }
    // Nothing opens, but people see that it is on its way.
    await attempt(
      this,
      this.openAfter(withDownload(address, add), () => {}),
    )
  },

  async shareImageAttachment(address: string, type: string): Promise<void> {
    if (address && type) await attempt(this, this.shareFile(address, getDownloadName(address), type))
  },

  async shareFile(address: string, name: string, type: string): Promise<void> {
    const download = downloadFile(address, name)
    const file = download.then(({ url: uri }) => ({ file: { uri, type } }))
    await this.shareAfter(file).finally(async () => (await download).remove())
  },

  /** Hands over to another application what has to come first, unless the user has gone elsewhere by then. */
  async shareAfter(load: Promise<Shared>): Promise<void> {
    let sheet: Promise<void> | undefined
    await this.openAfter(load, shared => {
      sheet = openShareSheet(shared)
    })
    await sheet
  },
})
