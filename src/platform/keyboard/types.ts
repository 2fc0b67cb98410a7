/** The reference to an input. */
export interface Focusable {
  current: { focus(): void } | null
}

export interface KeyboardWatch {
  /** `height` is that of the keyboard once it stands. */
  onShow(height: number): void
  onHide(): void
}
