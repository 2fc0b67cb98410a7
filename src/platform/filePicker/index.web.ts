/*
 * Opens the browser's file dialog through an input that is never attached to the page.
 */
import type { PickFile } from './types'

export const pickFile: PickFile = () =>
  new Promise(resolve => {
    const input = document.createElement('input')
    input.type = 'file'
    input.onchange = () => {
      const file = input.files?.[0]
      const mime = file?.type || 'application/octet-stream'
      resolve(file && { url: URL.createObjectURL(file), filename: file.name, mime, size: file.size })
    }
    // Without this the promise would stay pending once the dialog is cancelled.
    input.oncancel = () => resolve(undefined)
    input.click()
  })
