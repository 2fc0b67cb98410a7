/** One of a few choices, of which the current one carries a check mark. A press runs its action. */
export interface ModalOption {
  title: string
  isActive: boolean
  onPress(): unknown
}
