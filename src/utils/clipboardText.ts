import { appProvider } from '../core/appProvider'
import { copyText } from '../platform/clipboard'

/** Offers to copy a text: `title` is the menu's one row, `message` confirms. Both are translated. */
export const clipboardText = (text: string, { title, message }: { title: string; message: string }): void => {
  const { application } = appProvider
  const copy = () => {
    application.modal.hide()
    return copyText(text).then(() => application.showSnackMessage(message))
  }
  application.showMenuModal([{ title, onPress: copy }])
}
