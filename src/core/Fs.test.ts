import { afterEach, expect, test, vi } from 'vitest'
import { files } from '../platform/files'
import { Fs } from './Fs'

afterEach(() => void vi.restoreAllMocks())

test('the last of overlapping writes wins, also after one that failed', async () => {
  const started: string[] = []
  const write = vi.spyOn(files, 'write').mockImplementation(async (_path, content) => {
    started.push(content)
    await new Promise(done => setTimeout(done, 10 / started.length))
    if (content === '1') throw new Error('The disk is full')
  })
  const fs = new Fs()
  const results = [1, 2, 3].map(value => fs.saveJsonFile('/data/state.json', value))
  expect(write).not.toHaveBeenCalledTimes(3)
  expect(await Promise.allSettled(results)).toMatchObject([{ status: 'rejected' }, {}, {}])
  expect(started).toEqual(['1', '2', '3'])
})

test.each([
  { content: undefined, loaded: undefined, aside: undefined },
  { content: '{"a":1}', loaded: { a: 1 }, aside: undefined },
  { content: '{"a":', loaded: undefined, aside: '{"a":' },
])('a file with $content', async ({ content, loaded, aside }) => {
  const path = `/data/${content}.json`
  if (content) await files.write(path, content)
  const fs = new Fs()
  expect(await fs.loadJsonFile(path)).toEqual(loaded)
  await fs.saveJsonFile(path, 'new')
  expect(await files.read(`${path}.damaged`)).toBe(aside)
  await fs.forgetAside(path)
  expect(await files.read(`${path}.damaged`)).toBeUndefined()
})
