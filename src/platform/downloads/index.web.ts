/*
 * Fetches a file into the browser's memory, where it stays until remove() revokes its address.
 */
import type { DownloadFile } from './types'

export const downloadFile: DownloadFile = async address => {
  const answer = await fetch(address)
  // fetch does not reject on a 404.
  if (!answer.ok) throw new Error(`The server answered ${answer.status}`)
  const url = URL.createObjectURL(await answer.blob())
  return { url, remove: () => URL.revokeObjectURL(url) }
}
