/**
 * The beginning of somebody else's web page: at most so many letters of it, and nothing of what is no page,
 * since an address can lead to a film too. No cookie goes along.
 */
export const readPage = (url: string, most: number, signal: AbortSignal): Promise<string> =>
  new Promise((resolve, reject) => {
    const xhr = new XMLHttpRequest()
    const end = () => xhr.abort()
    const fail = () => reject(new Error(`There is no page to read at ${url}`))
    xhr.open('GET', url)
    xhr.withCredentials = false
    xhr.onreadystatechange = () => {
      const isPage = xhr.status === 200 && xhr.getResponseHeader('Content-Type')?.includes('html')
      if (xhr.readyState === XMLHttpRequest.HEADERS_RECEIVED && !isPage) end()
    }
    xhr.onprogress = () => {
      if (xhr.responseText.length < most) return
      resolve(xhr.responseText.slice(0, most))
      end()
    }
    xhr.onload = () => resolve(xhr.responseText)
    xhr.onerror = fail
    xhr.onabort = fail
    xhr.onloadend = () => signal.removeEventListener('abort', end)
    signal.addEventListener('abort', end)
    xhr.send()
  })
