/*
 * Sends a request and gives back status, headers and text in one shape, whichever way it went.
 * Plain bodies go through fetch; forms go through XMLHttpRequest where it exists.
 */
import type { FormPart, HttpRequest, Send } from './types'

const throughFetch = async ({ method, url, headers, signal }: HttpRequest, body?: string | FormData) => {
  const response = await fetch(url, { method, headers, body, signal })
  return {
    status: response.status,
    statusText: response.statusText,
    header: (name: string) => response.headers.get(name),
    text: await response.text(),
  }
}

/** The only way that tells how much has left, and on phones the only one that reads files. */
const throughXhr = (
  { method, url, headers, signal, onProgress }: HttpRequest,
  body: FormData,
): ReturnType<Send> =>
  new Promise((resolve, reject) => {
    const xhr = new XMLHttpRequest()
    const abort = () => xhr.abort()
    xhr.open(method, url)
    // Headers can be set only after open().
    for (const [name, value] of Object.entries(headers)) xhr.setRequestHeader(name, value)
    xhr.upload.onprogress = ({ loaded, total }) => onProgress?.(loaded, total)
    // Also runs for answers such as 404 or 500, so callers must look at the status.
    xhr.onload = () =>
      resolve({
        status: xhr.status,
        statusText: xhr.statusText,
        header: name => xhr.getResponseHeader(name),
        text: xhr.responseText,
      })
    xhr.onerror = () => reject(new TypeError('Network request failed'))
    xhr.onabort = () => reject(new TypeError('Network request aborted'))
    // Follows success, failure and abort alike, so a signal that outlives the request keeps no
    // listener.
    xhr.onloadend = () => signal.removeEventListener('abort', abort)
    signal.addEventListener('abort', abort)
    xhr.send(body)
  })

/** How the platform puts a file into a form is all that differs. */
export const sendWith =
  (toFormData: (parts: FormPart[]) => FormData | Promise<FormData>): Send =>
  async request => {
    const { body, signal } = request
    if (!Array.isArray(body)) return throughFetch(request, body)
    const form = await toFormData(body)
    // Building the form may take time. An abort in the meantime has already fired its event, and a
    // listener added afterwards would never hear it.
    if (signal.aborted) throw new TypeError('Network request aborted')
    return typeof XMLHttpRequest === 'undefined' ? throughFetch(request, form) : throughXhr(request, form)
  }
