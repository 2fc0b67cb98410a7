export interface DialogButton {
  text: string
  action(): void
  isConfirm?: boolean
}

/** A question to the user. The dialog is gone before `onConfirm` or `onClose` runs. */
export interface ConfirmModalConfig {
  title: string
  text: string
  confirmText: string
  onConfirm?(): void
  /** The user pressed Cancel. */
  onClose?(): void
  /** Stand between Cancel and the confirming button. The dialog stays open when one is pressed. */
  buttons?: DialogButton[]
  buttonsInVerticalRows?: boolean
  /** Leaves out Cancel. */
  confirmOnly?: boolean
  /** Whether there is still something to ask. Others, or a late answer, may settle it while the question is open. */
  holds?(): boolean
  isConfirm?: boolean
}
