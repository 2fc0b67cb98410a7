/*
 * Holds one invitation link and hands it on by clipboard, share sheet or QR code picture. load()
 * makes it through createLink and keeps it in referralLink, which the picture's address and the
 * handlers read. Sharing calls load() itself, while copying and saving do nothing as long as the
 * link is empty. The handlers pass their work to attempt(), which logs a rejection and shows a
 * message.
 */
import { makeAutoObservable } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { appProvider } from '../../core/appProvider'
import { QR_CODE_URL } from '../../core/config'
import { copyText } from '../../platform/clipboard'
import { strings } from '../../translations'

const QR_CODE_FILE = 'Borvanite-Invite-QR-Code.png'

/** One invitation link, and what people do with it. */
export class InviteGenerator {
  referralLink = ''
  failed = false
  private readonly createLink: () => Promise<string>
  private creation?: Promise<void> = undefined

  constructor(createLink: () => Promise<string>) {
    this.createLink = createLink
    makeAutoObservable<this, 'createLink' | 'creation'>(
      this,
      { createLink: false, creation: false },
      { autoBind: true },
    )
  }

  /** The address of the link's picture. */
  get qrCodeUri(): string {
    return `${QR_CODE_URL}?size=120x120&data=${encodeURIComponent(this.referralLink)}`
  }

  /** Makes the link, unless it exists or is on its way. */
  load(): Promise<void> {
    if (this.referralLink) return Promise.resolve()
    // Calls that come meanwhile share this promise, so createLink runs once for them. Clearing it
    // lets a later load() try again after a failure, when referralLink is still empty.
    this.creation ??= this.create().finally(() => {
      this.creation = undefined
    })
    return this.creation
  }

  private async create(): Promise<void> {
    this.setFailed(false)
    try {
      // What follows an await runs outside the MobX action, so the state is changed through
      // setters, which are actions themselves.
      this.setReferralLink(await this.createLink())
    } catch (error) {
      this.setFailed(true)
      if (!ApiError.isApiError(error)) appProvider.application.logger.error('Can not create a link', error)
    }
  }

  setReferralLink(link: string): void {
    this.referralLink = link
  }

  private setFailed(failed: boolean): void {
    this.failed = failed
  }

  async onCopyToClipboard(): Promise<void> {
    if (!this.referralLink) return
    await this.attempt(copyText(this.referralLink), strings('common.link.copy'))
  }

  /** Whoever is quicker than the link is told nothing: the share sheet follows. */
  async onPressShareLink(): Promise<void> {
    // load() resolves even when the creation failed, so an empty link is turned into a rejection
    // here rather than shared as an empty text.
    const link = this.load().then(() => (this.referralLink ? { text: this.referralLink } : Promise.reject()))
    await this.attempt(appProvider.application.shareAfter(link))
  }

  async onPressSaveQRCode(): Promise<void> {
    const { shareFile } = appProvider.application
    if (this.referralLink) await this.attempt(shareFile(this.qrCodeUri, QR_CODE_FILE, 'image/png'))
  }

  private async attempt(work: Promise<unknown>, done?: string): Promise<void> {
    const { logger, showSnackMessage } = appProvider.application
    try {
      await work
      if (done) showSnackMessage(done)
    } catch (error) {
      logger.error('An invitation could not be handed on', error)
      showSnackMessage(strings('create_password.alert.description'))
    }
  }
}
