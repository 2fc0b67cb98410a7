import { makeAutoObservable, observable, observableRef } from 'mobx'
import type { Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { debounced } from '../../core/debounced'
import { unattended } from '../../core/operations/operations'
import type { Root } from '../../core/Root'
import { editEnd } from '../../utils/editEnd'
import { MENTION_DEFAULT_VALUE } from '../../utils/validators'

const MENTION = /@[\w.]*/g
/** Milliseconds without typing. */
const QUIET = 300

interface MentionPart {
  val: string
  startOffset: number
  type: 'text' | 'mention' | 'candidate'
  /** It is drawn as a mention: it names a space, or begins to name one. */
  isMarked: boolean
}

/** A dot behind a name ends the sentence. */
const withoutEnd = (term: string): string => term.replace(/\.+$/, '')

type Mention = Wire.Post4Export['mentions'][number]

const termOf = (alias = ''): string => `${MENTION_DEFAULT_VALUE}${alias}`.toLowerCase()

/** Finds the spaces that a text mentions, and offers some while the user types one. */
export class MentionsController {
  readonly model: Root
  private text = ''
  /** The mention that is being typed: from its "@" to the cursor. */
  private candidate?: { start: number; end: number } = undefined
  /** Every space that the text has mentioned or could have, by what mentions it. */
  private readonly spaceIds = observable.map<string, string>()
  /** Where the cursor belongs after a choice, until the user moves it. */
  cursor?: number = undefined
  private readonly loadSoon = debounced(() => this.loadSuggestions(), QUIET)

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<this, 'loadSoon' | 'candidate'>(
      this,
      { model: false, loadSoon: false, candidate: observableRef },
      { autoBind: true },
    )
  }

  get list(): readonly Wire.Space[] {
    return this.model.mentions.mentions
  }

  get mentionSuggestionsVisible(): boolean {
    return this.candidate !== undefined
  }

  get mentionKeyword(): string {
    return this.candidate ? this.text.slice(this.candidate.start + 1, this.candidate.end) : ''
  }

  /** The text as the input draws it. */
  get parts(): MentionPart[] {
    const parts: MentionPart[] = []
    const add = (startOffset: number, end: number, type: MentionPart['type'], isMarked: boolean) => {
      if (end > startOffset)
        parts.push({ val: this.text.slice(startOffset, end), startOffset, type, isMarked })
    }
    let end = 0
    for (const { 0: found, index } of this.text.matchAll(MENTION)) {
      const isCandidate = index === this.candidate?.start
      const term = isCandidate ? found : withoutEnd(found)
      if (!isCandidate && !this.isRealMention(term)) continue
      add(end, index, 'text', false)
      end = index + term.length
      add(index, end, isCandidate ? 'candidate' : 'mention', !isCandidate || this.beginsMention(term))
    }
    add(end, this.text.length, 'text', false)
    return parts
  }

  /** The spaces that the text mentions now, each once. */
  get mentions4Export(): Mention[] {
    const terms = new Set(Array.from(this.text.matchAll(MENTION), ([term]) => withoutEnd(term)))
    return [...terms].flatMap(term => this.isRealMention(term) ?? [])
  }

  isRealMention(term: string): Mention | undefined {
    const typed = term.toLowerCase()
    const id = this.spaceIds.get(typed) ?? this.list.find(({ alias }) => alias && termOf(alias) === typed)?.id
    return id ? { term, space_id: id } : undefined
  }

  private beginsMention(term: string): boolean {
    return this.list.some(({ alias }) => alias && termOf(alias).includes(term.toLowerCase()))
  }

  setDefaultMentions(mentions: readonly Wire.MentionItem[]): void {
    for (const { term, space } of mentions) if (term && space) this.spaceIds.set(term.toLowerCase(), space.id)
  }

  /** Follows every change of the text. */
  analyzeText(previous: string, next: string): void {
    this.rememberSuggestions()
    this.text = next
    const cursor = editEnd(previous, next)
    const typed = Array.from(next.matchAll(MENTION)).find(
      ({ 0: term, index }) => index < cursor && cursor <= index + term.length,
    )
    this.candidate = typed && { start: typed.index, end: cursor }
    this.cursor = undefined
    if (typed) this.loadSoon()
    else this.loadSoon.cancel()
  }

  /** The next answer takes their place, and the text may mention one of them already. */
  private rememberSuggestions(): void {
    for (const { alias, id } of this.list) if (alias) this.spaceIds.set(termOf(alias), id)
  }

  /** Shows a text that nobody is typing in. */
  setText(text: string): void {
    this.text = text
    this.candidate = undefined
  }

  loadSuggestions(): void {
    unattended(appProvider.application.getMentionsSuggestions(this.mentionKeyword))
  }

  /** The text after the user has chosen a space, and where the cursor then belongs. */
  generateValueWithAddedSuggestion(
    text: string,
    { alias = '', id }: Wire.Space,
  ): { text: string; cursor?: number } {
    if (!this.candidate || !alias) return { text }
    const { start, end } = this.candidate
    const head = `${text.slice(0, start + 1)}${alias} `
    this.spaceIds.set(termOf(alias), id)
    return { text: head + text.slice(end), cursor: head.length }
  }

  /** After a choice the input would leave its cursor at the end of the text. */
  setCursor(cursor?: number): void {
    this.cursor = cursor
  }
}
