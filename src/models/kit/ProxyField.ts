import { makeAutoObservable, observableRef } from 'mobx'
import type { HostInstance, TextInputInstance } from 'react-native'

export interface ProxyFieldOptions<Value> {
  getter(): Value
  setter(value: Value): void
  title?: string
  /** The text of the first broken rule, or nothing. */
  validator?(value: Value): string | undefined
}

/**
 * One editable value of a form. The value stays in the form; the field adds what an input needs: a title,
 * a validator, errors from outside, and when to show them.
 */
export class ProxyField<Value = string> {
  /** The input on the screen. A form scrolls to it, and takes its focus away through `focused`. */
  readonly inputRef: { current: TextInputInstance | null } = { current: null }
  /** Where a form's page shows the value, when it is edited elsewhere. */
  readonly placeRef: { current: HostInstance | null } = { current: null }
  title: string
  /** Errors may be shown. */
  isDirty: boolean
  focused = false
  /** The height of one line of a text area, in points. */
  textHeight = 0
  private reported: { error: string; value: Value } | undefined = undefined
  private readonly options: ProxyFieldOptions<Value>

  constructor(options: ProxyFieldOptions<Value>) {
    this.options = options
    this.title = options.title ?? ''
    this.isDirty = Boolean(options.getter())
    makeAutoObservable<this, 'options' | 'reported'>(
      this,
      { inputRef: false, placeRef: false, options: false, reported: observableRef },
      { autoBind: true },
    )
  }

  get value(): Value {
    return this.options.getter()
  }

  get validatorError(): string | undefined {
    return this.options.validator?.(this.value) || undefined
  }

  /** Counts only while the value is the one that it was reported for. */
  get customError(): string | undefined {
    return this.reported && this.reported.value === this.value ? this.reported.error : undefined
  }

  get error(): string | undefined {
    return this.validatorError ?? this.customError
  }

  get isValid(): boolean {
    return this.error === undefined
  }

  setValue(value: Value): void {
    this.options.setter(value)
  }

  /**
   * Shows an error from outside. An answer that took its time passes the value that was checked, and is
   * dropped when the user has changed it since.
   */
  setError(error: string, checked: Value = this.value): void {
    if (checked !== this.value) return
    this.reported = { error, value: checked }
    this.isDirty = true
  }

  cleanError(): void {
    this.reported = undefined
  }

  markAsDirty(): void {
    this.isDirty = true
  }

  markAsClean(): void {
    this.isDirty = false
  }

  setFocused(focused: boolean): void {
    this.focused = focused
  }

  setTextHeight(height: number): void {
    this.textHeight = height
  }
}
