import { downloadFile } from '../../platform/downloads'
import { photoLibrary } from '../../platform/photoLibrary'
import { openShareSheet } from '../../platform/shareSheet'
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

  /** What can be done with a picture that others have sent or published. */
  showPictureMenu(address: string, type: string): void {
    const choose = (run: () => Promise<void>) => async () => {
      const closeMenu = this.modal.closerOfCurrent()
      await run()
      closeMenu()
    }
    this.showMenuModal([
      { title: strings('image.save'), onPress: choose(() => this.saveImageAttachment(address)) },
      { title: strings('common.share'), onPress: choose(() => this.shareImageAttachment(address, type)) },
    ])
  },

  async saveImageAttachment(address: string): Promise<void> {
    if (!address || !(await mayAddPictures(this))) return
    const add: Use = async (url, name) => {
      await photoLibrary.add(url, name)
      this.showSnackMessage(strings('image.saved'))
    }
    await attempt(this, withDownload(address, add))
  },

  async shareImageAttachment(address: string, type: string): Promise<void> {
    const share: Use = url => this.shareImage(url, type)
    if (address) await attempt(this, withDownload(address, share))
  },
})
