/*
 * Keeps files for the application without a real file system. A folder is only a prefix of a URI,
 * and a file is the text that the host's `files` store holds under its URI, so it outlives the
 * process. An empty text still counts as an existing file; `text` throws only where nothing is
 * kept.
 */
import { encode } from './engine'
import { host, onAndroid } from './host'
import { SharedObject } from './sharedObjects'

const home = onAndroid ? 'file:///data/user/0/com.borvanite.app' : 'file:///var/mobile/Application'

export const folders = {
  documentDirectory: `${home}/${onAndroid ? 'files' : 'Documents'}/`,
  cacheDirectory: `${home}/${onAndroid ? 'cache' : 'Library/Caches'}/`,
}

class Place extends SharedObject {
  uri: string
  constructor(uri: string) {
    super()
    this.uri = uri
  }
  validatePath() {}
}

/** Folders exist as soon as somebody needs them. */
export class FileSystemDirectory extends Place {
  create() {}
}

export class FileSystemFile extends Place {
  get exists() {
    return host.kept('files', this.uri) !== undefined
  }
  get size() {
    return encode(host.kept('files', this.uri) ?? '').length
  }
  async text() {
    const text = host.kept('files', this.uri)
    if (text === undefined) throw new Error(`${this.uri} does not exist`)
    return text
  }
  async write(text: string) {
    host.keep('files', this.uri, text)
  }
  /**
   * Reads before it writes, so a missing source throws and leaves the target as it was. Afterwards
   * this object stands for the new place.
   */
  async move(to: Place) {
    host.keep('files', to.uri, await this.text())
    host.lose('files', this.uri)
    this.uri = to.uri
  }
  delete() {
    host.lose('files', this.uri)
  }
}
