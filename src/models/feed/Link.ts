import { makeAutoObservable, observableRef, runInAction } from 'mobx'
import { loadPreview } from '../../api/pagePreview'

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

  /** Many pages cannot be read. The address alone will do for them. */
  private async getPreview(): Promise<void> {
    const preview = await loadPreview(this.url).catch(() => undefined)
    runInAction(() => Object.assign(this, preview, { loading: false }))
  }

  setErrorImageLoading(failed: boolean): void {
    this.errorImageLoading = failed
  }
}
