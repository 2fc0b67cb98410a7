/** The system's own dialog. It lies over everything and stays until a button is pressed. */
export interface Alert {
  title: string
  text: string
  buttons: { text: string; onPress?(): void }[]
}
