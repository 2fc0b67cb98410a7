import { compareShallow, compareStructural, makeAutoObservable, reaction } from 'mobx'
import type { ApiError } from '../../api/ApiError'
import type { Wire } from '../../api/ServerTypes'
import Analytics from '../../core/Analytics'
import { appProvider } from '../../core/appProvider'
import { debounced } from '../../core/debounced'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { strings } from '../../translations'
import { isEqual } from '../../utils/isEqual'
import { ProxyField } from '../kit/ProxyField'
import type { PickedMedia } from '../media/PickedMedia'
import { SingleCreation } from '../SingleCreation'
import type { Tab } from '../spaces/parts/Tabs'
import type { Space } from '../spaces/Space'
import { MentionsController } from './MentionsController'
import type { News } from './News'
import type { PostDraft } from './PostDrafts'
import { PostMedia } from './PostMedia'
import { PostUploads } from './PostUploads'
import { SentPost } from './SentPost'
import { VideoSoundController } from './VideoSoundController'
import type { Withdrawal } from './Withdrawals'

/** Milliseconds without typing, after which the links of the text are looked up. */
const QUIET = 500

/** Writes a new post, or changes one. What is shown elsewhere stays as it is until the server has the change. */
export class PostCreateOrEditForm {
  readonly model: Root
  readonly sourcePost: News
  /** Where it is written: over its post, on the page of a space, or over the news, where this is empty. */
  readonly place: string
  /** The copy that is edited. Its text follows `description` after a pause. */
  readonly post: News
  description = ''
  canChooseAuthor = false
  sending = false
  /** What was written here has moved to a later editor. */
  isHandedOver = false
  readonly soundCtrl: VideoSoundController
  readonly mentionCtrl: MentionsController
  readonly descriptionField: ProxyField
  private readonly uploads: PostUploads
  /** In whose name the post was begun that this editor goes on with, until that space is there. */
  private draftSpaceId?: string = undefined
  readonly creation = new SingleCreation(SentPost)
  /** Its screen has closed. */
  isLeft = false
  /** Its post is saved, given up or in another editor. */
  private isClosed = false
  private readonly showLinks = debounced(() => this.post.setDescription(this.description), QUIET)
  private readonly following: (() => void)[] = []

  constructor(post: News, page?: Space) {
    this.model = post.model
    this.sourcePost = post
    this.place = page ? `page ${page.id}` : post.id
    this.post = post.clone()
    this.soundCtrl = new VideoSoundController(post.model)
    this.mentionCtrl = new MentionsController(post.model)
    this.uploads = new PostUploads(post.id)
    makeAutoObservable<this, 'uploads' | 'showLinks' | 'following'>(
      this,
      { uploads: false, creation: false, showLinks: false, following: false },
      { autoBind: true },
    )
    this.descriptionField = new ProxyField({
      getter: () => this.description,
      setter: this.setDescription,
      validator: this.validateDescription,
    })
    this.mentionCtrl.setDefaultMentions(post.mentions)
    this.description = post.description
    this.restore(post.model.postDrafts.take(this))
    this.mentionCtrl.setText(this.description)
    this.descriptionField.setFocused(true)
    this.soundCtrl.setSoundMuted(false)
    post.media.stopPlayingAllVideo()
    this.following.push(
      reaction(
        () => this.source,
        (_now, before) => this.follow(before),
        { equals: compareStructural },
      ),
    )
  }

  /** The server shows with a post whatever is sent for it. What this editor has sent is no part of it until it is saved. */
  private get stored(): PostMedia[] {
    return this.sourcePost.media.all.filter(file => !this.uploads.has(file))
  }

  /** What there is to change. */
  private get source() {
    return { description: this.sourcePost.description, media: this.stored.map(({ id }) => id) }
  }

  /** Others may change the same post. Only what the user has changed, too, is not to be as they have left it. */
  private follow(before: PostDraft['source'] = {}): void {
    const { sourcePost, post, mentionCtrl } = this
    if (before.media) post.media.follow(this.stored, before.media)
    if (this.description !== before.description) return
    mentionCtrl.setDefaultMentions(sourcePost.mentions)
    mentionCtrl.setText(sourcePost.description)
    post.setDescription(sourcePost.description)
    this.description = sourcePost.description
  }

  /** The application ended while this post was written. What was on its way to the server sets out again. */
  private restore(draft: PostDraft = {}): void {
    const { source, description, media, uploads = [], mentions = [], space_id, attempt } = draft
    if (!media) return
    this.draftSpaceId = space_id
    this.creation.load(attempt)
    this.post.insertedAt = this.creation.clue?.sent_date ?? this.post.insertedAt
    this.description = description ?? ''
    this.post.setDescription(this.description)
    this.post.media.clear()
    for (const values of media) {
      const file = new PostMedia(values)
      this.post.media.put(file)
      if (!file.idFromApi) void this.uploads.sendAgain(file)
    }
    for (const id of uploads) this.uploads.ids.add(id)
    this.mentionCtrl.setDefaultMentions(
      mentions.map(({ term, space_id }) => ({ term, space: space_id ? { id: space_id } : undefined })),
    )
    this.follow(source)
  }

  serialize(): PostDraft {
    const media = [...this.post.media.byId.values()].map(file => file.serialize())
    const mentions = this.mentionCtrl.mentions4Export
    const uploads = [...this.uploads.ids]
    const { place, source, description, space, creation } = this
    return {
      place,
      source,
      description,
      media,
      uploads,
      mentions,
      space_id: this.draftSpaceId ?? space?.id,
      attempt: creation.serialize(),
    }
  }

  /** The author. */
  get space(): Space | undefined {
    return this.post.space
  }

  get tab(): Tab | undefined {
    return this.space?.postsTab
  }

  get isNew(): boolean {
    return this.post.id === ''
  }

  get title(): string {
    return strings(this.isNew ? 'post.new' : 'post.edit')
  }

  get isValid(): boolean {
    return this.descriptionField.isValid
  }

  get hasMediaInUpload(): boolean {
    return this.post.media.hasMediaInUpload
  }

  /** The change has reached the server, though its answer was lost. */
  private get hasArrived(): boolean {
    const { description, media } = this.sourcePost
    return (
      this.creation.clue !== undefined &&
      this.description === description &&
      isEqual(this.post.media.serverIds, media.serverIds)
    )
  }

  get hasChanges(): boolean {
    const { sourcePost, post } = this
    return (
      !this.isClosed &&
      !this.hasArrived &&
      (this.description !== sourcePost.description ||
        post.space?.id !== sourcePost.space?.id ||
        !isEqual(post.media.ids, this.source.media))
    )
  }

  get canSave(): boolean {
    return this.isValid && this.hasChanges && !this.hasMediaInUpload && !this.sending
  }

  /** Whether the text mentions other spaces than before. */
  get hasChangeMentions(): boolean {
    const before = this.sourcePost.mentions.map(({ space }) => space?.id)
    const now = this.mentionCtrl.mentions4Export.map(({ space_id }) => space_id)
    return !isEqual(before, now)
  }

  /** Words that are typed while the post is saved would be lost with the editor. */
  setDescription(text: string): void {
    if (this.sending) return
    this.mentionCtrl.analyzeText(this.description, text)
    this.description = text
    this.showLinks()
  }

  validateDescription(text: string): string | undefined {
    return text.trim() ? undefined : strings('verification.require.error')
  }

  onSuggestionPress(space: Wire.Space): void {
    const { text, cursor } = this.mentionCtrl.generateValueWithAddedSuggestion(this.description, space)
    this.descriptionField.setValue(text)
    this.mentionCtrl.setCursor(cursor)
  }

  setCanChooseAuthor(can: boolean): void {
    this.canChooseAuthor = can
  }

  /** Some of them may still be on their way. */
  followAuthors(authors: () => readonly Space[]): void {
    const options = { fireImmediately: true, equals: compareShallow }
    this.following.push(reaction(authors, this.setAuthorsList, options))
  }

  setAuthorsList(authors: readonly Space[]): void {
    if (authors.length < 2) return
    this.setCanChooseAuthor(true)
    const chosen = authors.find(({ id }) => id === this.draftSpaceId)
    if (chosen && !this.sending) this.setSpace(chosen)
  }

  /** Makes a space the author. */
  setSpace(space: Space): void {
    this.draftSpaceId = undefined
    this.post.setSpace(space)
    this.getFullSpace()
  }

  /** Lists bring spaces without the tab that holds their posts. */
  getFullSpace(): void {
    if (this.space && !this.tab) unattended(appProvider.application.getSpace(this.space.id))
  }

  /** Adds what was picked. It is sent at once. */
  setPostMediaFromSelector(picked: readonly PickedMedia[]): void {
    if (this.sending) return
    for (const file of picked) void this.uploads.send(this.post.media.addFromSelector(file))
  }

  onReloadPostMedia(media: PostMedia): void {
    void this.uploads.send(media)
  }

  onDeleteMedia(id: string): void {
    if (!this.sending) this.post.media.deleteItem(id)
  }

  setSending(sending: boolean): void {
    this.sending = sending
  }

  /** Resolves with the saved post, or with nothing when it was not saved. */
  async onSave(): Promise<News | undefined> {
    const { space, post, tab, isNew } = this
    if (!space?.id || !this.canSave) return undefined
    const {
      closeForm,
      createOrUpdatePost,
      readPostsOf,
      recognisePosts,
      sendForm,
      showPublished,
      showSnackMessageWithCloseIcon,
    } = appProvider.application
    this.post.setDescription(this.description)
    let published: News | undefined
    const send = async () => {
      // Where the answer gets lost, the post is read again before it counts as saved.
      const before = this.sourcePost.media.serverIds
      await this.uploads.sendMissing(post.media)
      const record = await createOrUpdatePost(this, space.id, tab?.id)
      this.setSaved(before)
      published = this.publish(record)
      // The feed begins anew, unless the writer has gone on and reads there.
      if (isNew && published.id) showPublished(published, !this.isLeft)
      closeForm(this)
    }
    if (!(await sendForm(this, send, this.explainFailure))) {
      void recognisePosts()
      return undefined
    }
    if (isNew) {
      space.isSelfEmployed ? Analytics.logPostCreated() : Analytics.logSpacePostCreated()
      readPostsOf(space.id)
    }
    // Nobody else will notice that a photo is missing there.
    if (post.media.failure) showSnackMessageWithCloseIcon(post.media.failure)
    return published
  }

  /** The server has it. */
  setSaved(before: readonly string[] = []): void {
    this.close(this.post.media.serverIds, [...before, ...this.sourcePost.media.serverIds])
  }

  /** The change shows wherever the post does. */
  private publish(record?: Wire.Post): News {
    const { post, model } = this
    const id = record?.id ?? post.id
    if (!id) return post
    const published = model.posts.open(id)
    published.takeOver(post, { ...record, id })
    return published
  }

  private explainFailure(error: ApiError): void {
    const { reasonOf, tellRefusal } = appProvider.application
    const isTooMuch = this.post.media.remainCount < 0
    tellRefusal(this, isTooMuch ? strings('gallery.media.error') : reasonOf(error))
  }

  /** Its post is followed for as long as what was written may still be sent, also without a screen. */
  stopFollowing(): void {
    for (const stop of this.following) stop()
  }

  /** The server has what is kept, and nothing else of what was sent to it stays there. */
  private close(kept: readonly string[], others?: readonly string[], unheard?: Withdrawal): void {
    if (this.isClosed) return
    this.isClosed = true
    this.stopFollowing()
    this.model.postDrafts.drop(this)
    const files = this.uploads.finish(kept, others)
    if (files.length > 0 || unheard) appProvider.application.withdraw({ ...unheard, files })
  }

  /** When the server does not have it, nobody is to read what was written, though it may have arrived unheard. */
  finish(): void {
    if (this.hasArrived) this.setSaved()
    if (this.isClosed) return
    const { isNew, creation, uploads } = this
    const { media } = this.sourcePost
    // It may have been read since these were sent for it.
    const shown = media.all.filter(file => uploads.has(file))
    for (const { id } of shown) media.removeById(id)
    const others = shown.map(({ idFromApi }) => idFromApi)
    const change = creation.clue?.change
    const attempt = creation.abandon()
    const isUnsure = attempt || (!isNew && uploads.unheard.size > 0)
    // What others have changed in a published post meanwhile is theirs.
    const unheard = isNew
      ? { attempt }
      : {
          before: attempt && this.before,
          change,
          uploads: { postId: this.post.id, timestamps: [...uploads.unheard] },
        }
    this.close(media.serverIds, others, isUnsure ? unheard : undefined)
  }

  /** What the server had before this editor. */
  private get before(): Wire.Post4Export {
    const { mentions } = this.sourcePost
    return this.sourcePost.export(
      mentions.flatMap(({ term = '', space }) => (space?.id ? { term, space_id: space.id } : [])),
    )
  }

  /** For the screen, when it goes away. Nobody may have asked for that, so the next editor finds what was written. */
  destroy(): void {
    this.showLinks.cancel()
    this.soundCtrl.destroy()
    this.isLeft = true
    if (!this.hasChanges) this.finish()
    else if (!this.sending) void appProvider.application.recognisePosts()
  }

  /** Another editor of the same post goes on. It sends again what has not arrived. */
  handOver(): PostDraft {
    const draft = this.serialize()
    this.isHandedOver = true
    this.isClosed = true
    this.stopFollowing()
    this.uploads.finish([...this.uploads.ids, ...this.sourcePost.media.serverIds])
    return draft
  }
}
