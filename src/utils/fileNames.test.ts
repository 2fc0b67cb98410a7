/*
 * Checks how names are cut from paths and addresses, above all that no address gives a downloaded
 * picture a name with a slash in it.
 */
import { expect, test } from 'vitest'
import { getDownloadName, getFileExtension, getMediaFileName, withExtension } from './fileNames'

test.each([
  ['clip.final.mov', 'mov'],
  ['photo', 'photo'],
])('the extension of %s', (name, extension) => {
  expect(getFileExtension(name)).toBe(extension)
})

test('the name in a path, and another extension', () => {
  expect(getMediaFileName('file:///cache/a/IMG_1.HEIC')).toBe('IMG_1.HEIC')
  expect(withExtension('my.photo.HEIC', 'jpg')).toBe('my.photo.jpg')
  expect(withExtension('photo', 'jpg')).toBe('photo.jpg')
})

// The query goes before the last slash is sought, or `#/d` would name the fourth picture `d.jpg`.
// Leading dots turn into one underscore together, so `..` ends as `_.jpg`.
test.each([
  ['https://a/b/photo.jpg?sig=1', 'photo.jpg'],
  ['https://a/b/photo.jpg', 'photo.jpg'],
  ['https://a/photo.png?next=https://b/c.exe#/d', 'photo.png'],
  ['https://a/b/photo', 'photo.jpg'],
  ['https://a/b/', 'picture.jpg'],
  ['https://a/b/..', '_.jpg'],
  ['https://a/..%2F..%2Fstate.json', '__2F.._2Fstate.json'],
  ['https://a/..\\state.json', '__state.json'],
])('%s is kept as %s', (address, name) => {
  expect(getDownloadName(address)).toBe(name)
})
