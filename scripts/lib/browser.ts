import { accessSync, constants } from 'node:fs'
import { delimiter, join } from 'node:path'

/** The Chromium on the PATH, or the one that CHROMIUM names. */
export const chromiumPath = (): string => {
  const folders: string[] = (process.env.PATH ?? '').split(delimiter)
  const candidates = ['chromium', 'chromium-browser', 'google-chrome'].flatMap(name =>
    folders.map(folder => join(folder, name)),
  )
  const found = [process.env.CHROMIUM ?? '', ...candidates].find(path => {
    try {
      accessSync(path, constants.X_OK)
      return path !== ''
    } catch {
      return false
    }
  })
  if (!found) throw new Error('No Chromium found. Install it, or name it in CHROMIUM.')
  return found
}

/** Without these a browser on a machine without a graphics card draws no maps. */
export const graphics = ['--enable-unsafe-swiftshader', '--use-angle=swiftshader']

/** A picture and a sound to send, and a way from one page to another without a network. */
export const callable = ['--use-fake-device-for-media-stream', '--allow-loopback-in-peer-connection']
