import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { loadPreview } from '../../api/pagePreview'
import { appProvider } from '../../core/appProvider'

/** An address that stands in a post, and what its page says of itself. */
export class Link {
  /** As it is written. */
  readonly url: string
  title = ''
  siteName = ''
  description = ''
  images: readonly string[] = []
  loading = true
  errorImageLoading = false

  constructor(url: string) {
    this.url = url
    makeAutoObservable(this, { url: false, images: observableRef }, { autoBind: true })
    void this.getPreview()
  }

  get image(): string {
    return this.images[0] ?? ''
  }

  /** Many pages cannot be read. The address alone will do for them, and for the others until there is a network. */
  private async getPreview(): Promise<void> {
    const preview = await loadPreview(this.url).catch(this.tryWithNetwork)
    runInAction(() => Object.assign(this, preview, { loading: false }))
  }

  private tryWithNetwork(): void {
    const { missedReads, epoch } = appProvider.application
    const { signal } = epoch
    const stop = missedReads.onRepeat(() => {
      stop()
      if (!signal.aborted) void this.getPreview()
    })
  }

  setErrorImageLoading(failed: boolean): void {
    this.errorImageLoading = failed
  }
}
