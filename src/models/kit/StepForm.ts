import { action, actionBound, computed, makeObservable, observable } from 'mobx'
import type { HostInstance, ScrollViewInstance } from 'react-native'
import { translatedWords } from '../../api/errorMessages'
import { strings } from '../../translations'
import { ProxyField } from './ProxyField'

/** What one step edits: a field, or a choice with rules of its own. */
export interface FormStep {
  readonly title: string
  readonly isValid: boolean
  /** Where the form's page shows it. */
  readonly placeRef: { current: HostInstance | null }
  markAsDirty(): void
}

/** Room for a field's label, in points. */
const ABOVE_FIELD = 60

/** Two presses of a key that are no further apart were meant as one, in milliseconds. */
const HASTE = 300

/** A form whose page only shows its values. They are edited in a sheet, one step at a time. */
export abstract class StepForm {
  abstract readonly title: string
  /** All that has to be right, in the order of the page. */
  abstract readonly fields: readonly FormStep[]
  abstract readonly fieldsSteps: readonly FormStep[]
  /** What shows a value, by the name that requests give it. */
  protected abstract readonly parts: Record<string, { readonly title: string }>
  /** Counts from 1, like every step. */
  currentStep = 1
  sheetIsOpen = false
  sending = false
  /** The last press of the keyboard's own key, and what stood in the step to which it has led. */
  private submission = { at: Number.NEGATIVE_INFINITY, value: '' as unknown }
  readonly scrollViewRef: { current: ScrollViewInstance | null } = { current: null }

  constructor() {
    makeObservable(this, {
      currentStep: observable,
      sheetIsOpen: observable,
      sending: observable,
      step: computed,
      isValid: computed,
      fieldInFocus: computed,
      openBottomSheet: actionBound,
      closeBottomSheet: actionBound,
      goOn: actionBound,
      submit: actionBound,
      goBack: actionBound,
      markIsDirty: actionBound,
      setSending: action,
    })
  }

  setSending(sending: boolean): void {
    this.sending = sending
  }

  /** Whether the button that sends it has to wait. */
  get isWaiting(): boolean {
    return this.sending
  }

  get formSteps(): number {
    return this.fieldsSteps.length
  }

  get step(): FormStep | undefined {
    return this.fieldsSteps[this.currentStep - 1]
  }

  get isValid(): boolean {
    return this.fields.every(field => field.isValid)
  }

  get fieldInFocus(): ProxyField | undefined {
    return this.fields.find((field): field is ProxyField => field instanceof ProxyField && field.focused)
  }

  /** The step has buttons of its own, and none leads past it. */
  get isAsking(): boolean {
    return false
  }

  /** What the button that leads on says. */
  get nextText(): string {
    return strings('common.next')
  }

  openBottomSheet(step: number): void {
    this.currentStep = step
    this.sheetIsOpen = true
  }

  /** The page then tells what is still missing, also of steps that nobody has seen. */
  closeBottomSheet(): void {
    this.fieldInFocus?.setFocused(false)
    this.sheetIsOpen = false
    this.markIsDirty()
  }

  /** What this step has waited for has come. Whoever has gone on to another stays there. */
  closeStep(step: number): void {
    if (this.currentStep === step) this.closeBottomSheet()
  }

  /** To the next step. One that is not filled as it should be says why. */
  goOn(): void {
    if (!this.step?.isValid) this.step?.markAsDirty()
    else if (this.currentStep < this.formSteps) this.currentStep++
    else this.closeBottomSheet()
  }

  /** For the keyboard's own key. Pressed twice in haste, it leads no further than to the next step. */
  submit(): void {
    const written = () => (this.step instanceof ProxyField ? this.step.value : undefined)
    const { at, value } = this.submission
    if (performance.now() - at < HASTE && written() === value) return
    this.goOn()
    this.submission = { at: performance.now(), value: written() }
  }

  goBack(): void {
    if (this.currentStep > 1) this.currentStep--
    else this.closeBottomSheet()
  }

  markIsDirty(): void {
    for (const field of this.fields) field.markAsDirty()
  }

  /** What the server says against a value stands where that is written. */
  refuse(details: Record<string, unknown> = {}): void {
    for (const [name, words] of Object.entries(details)) {
      const part = this.parts[name]
      if (part instanceof ProxyField)
        part.setError(translatedWords(name, words) || strings('common.refused.value'))
    }
  }

  /** Brings the first field with an error into sight. */
  scrollToError(): void {
    const scrollView = this.scrollViewRef.current
    const content = scrollView?.getInnerViewRef()
    const place = this.fields.find(field => !field.isValid)?.placeRef.current
    if (content) place?.measureLayout(content, (_x, y) => scrollView?.scrollTo({ y: y - ABOVE_FIELD }))
  }
}
