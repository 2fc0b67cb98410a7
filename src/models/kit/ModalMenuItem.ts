/** What a menu offers. What hangs on something that others may change is found anew whenever they do. */
export type Menu = readonly ModalMenuItem[] | (() => readonly ModalMenuItem[])

/** One row of an action menu. A press runs its action; closing the menu is part of the action. */
export interface ModalMenuItem {
  title: string
  onPress(): void
  /** Deletes, blocks or ends something. */
  warning?: boolean
  /** Drawn by the iOS menu only, like the badge. */
  iosBold?: boolean
  badge?: string | number
}
