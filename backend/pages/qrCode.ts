import { crc32, deflateSync } from 'node:zlib'

/**
 * QR codes of the versions 1 to 6 with the lowest error correction: up to 134 bytes, enough for a link.
 * `blocks` of equal length hold the data, each followed by `correction` bytes of its own.
 */
const versions = [
  { data: 19, correction: 7, blocks: 1 },
  { data: 34, correction: 10, blocks: 1 },
  { data: 55, correction: 15, blocks: 1 },
  { data: 80, correction: 20, blocks: 1 },
  { data: 108, correction: 26, blocks: 1 },
  { data: 136, correction: 18, blocks: 2 },
]

/** Powers of two in the field GF(256), in which the correction bytes are reckoned. */
const powers = Array.from({ length: 255 }, () => 0)
const logarithms = Array.from({ length: 256 }, () => 0)
let power = 1
for (let at = 0; at < 255; at++) {
  powers[at] = power
  logarithms[power] = at
  power = power & 128 ? (power << 1) ^ 0x11d : power << 1
}
const times = (a = 0, b = 0) =>
  a && b ? (powers[((logarithms[a] ?? 0) + (logarithms[b] ?? 0)) % 255] ?? 0) : 0

const correct = (data: number[], count: number): number[] => {
  let generator = [1]
  for (let at = 0; at < count; at++)
    generator = [...generator, 0].map((term, place) => term ^ times(generator[place - 1], powers[at]))
  const rest = [...data, ...Array.from({ length: count }, () => 0)]
  for (let at = 0; at < data.length; at++) {
    const factor = rest[at]
    generator.forEach((term, place) => {
      rest[at + place] = (rest[at + place] ?? 0) ^ times(term, factor)
    })
  }
  return rest.slice(data.length)
}

const bitsOf = (value: number, count: number) =>
  Array.from({ length: count }, (_, at) => (value >> (count - 1 - at)) & 1)

const encode = (text: Buffer, { data, correction, blocks }: (typeof versions)[number]): number[] => {
  const bits = [
    0,
    1,
    0,
    0,
    ...bitsOf(text.length, 8),
    ...[...text].flatMap(byte => bitsOf(byte, 8)),
    0,
    0,
    0,
    0,
  ]
  const bytes = Array.from({ length: bits.length / 8 }, (_, at) =>
    bits.slice(at * 8, at * 8 + 8).reduce((byte, bit) => byte * 2 + bit, 0),
  )
  for (let at = 0; bytes.length < data; at++) bytes.push(at % 2 ? 0x11 : 0xec)
  const size = data / blocks
  const parts = Array.from({ length: blocks }, (_, at) => bytes.slice(at * size, at * size + size))
  const corrections = parts.map(part => correct(part, correction))
  const interleave = (lists: number[][]) =>
    (lists[0] ?? []).flatMap((_, at) => lists.map(list => list[at] ?? 0))
  return [...interleave(parts), ...interleave(corrections)].flatMap(byte => bitsOf(byte, 8))
}

/** The correction level, the mask (number 0) and their own correction bits, as the standard prints them. */
const format = bitsOf(0b111011111000100, 15).reverse()

const draw = (bits: number[], version: number): number[][] => {
  const size = 17 + 4 * version
  const grid: (number | undefined)[][] = Array.from({ length: size }, () => Array.from({ length: size }))
  const set = (x: number, y: number, dark: boolean | number) => {
    const row = grid[y]
    if (row && x >= 0 && x < size) row[x] = Number(dark)
  }
  /** Squares within squares, by which a reader finds the code. */
  const target = (left: number, top: number, reach: number, light: number[]) => {
    for (let y = -reach; y <= reach; y++)
      for (let x = -reach; x <= reach; x++)
        set(left + x, top + y, !light.includes(Math.max(Math.abs(x), Math.abs(y))))
  }
  for (let at = 8; at < size - 8; at++) {
    set(at, 6, at % 2 === 0)
    set(6, at, at % 2 === 0)
  }
  target(3, 3, 4, [2, 4])
  target(size - 4, 3, 4, [2, 4])
  target(3, size - 4, 4, [2, 4])
  if (version > 1) target(size - 7, size - 7, 2, [1])
  format.forEach((bit, at) => {
    set(8, at < 6 ? at : at < 8 ? at + 1 : size - 15 + at, bit)
    set(at < 8 ? size - 1 - at : at < 9 ? 7 : 14 - at, 8, bit)
  })
  set(8, size - 8, 1)

  // The rest is filled in pairs of columns, upwards and downwards by turns.
  let next = 0
  for (let right = size - 1, up = true; right > 0; right -= 2, up = !up) {
    if (right === 6) right -= 1
    for (let step = 0; step < size; step++) {
      const y = up ? size - 1 - step : step
      for (const x of [right, right - 1])
        if (grid[y]?.[x] === undefined) set(x, y, (bits[next++] ?? 0) ^ Number((x + y) % 2 === 0))
    }
  }
  return grid.map(row => row.map(cell => cell ?? 0))
}

const chunk = (name: string, data: Buffer): Buffer => {
  const body = Buffer.concat([Buffer.from(name), data])
  const [length, checksum] = [Buffer.alloc(4), Buffer.alloc(4)]
  length.writeUInt32BE(data.length)
  checksum.writeUInt32BE(crc32(body))
  return Buffer.concat([length, body, checksum])
}

/** A grey PNG picture from rows of brightness. */
const png = (rows: Buffer[]): Buffer => {
  const header = Buffer.alloc(13)
  header.writeUInt32BE(rows[0]?.length ?? 0, 0)
  header.writeUInt32BE(rows.length, 4)
  header[8] = 8
  const pixels = Buffer.concat(rows.flatMap(row => [Buffer.alloc(1), row]))
  return Buffer.concat([
    Buffer.from('\x89PNG\r\n\x1a\n', 'latin1'),
    ...[chunk('IHDR', header), chunk('IDAT', deflateSync(pixels)), chunk('IEND', Buffer.alloc(0))],
  ])
}

const margin = 2

/** A picture of the text as a QR code, at least as wide as asked for; nothing when the text is too long. */
export const qrCode = (text: string, width: number): Buffer | undefined => {
  const bytes = Buffer.from(text)
  const version = versions.findIndex(({ data }) => bytes.length + 2 <= data) + 1
  const capacity = versions[version - 1]
  if (!capacity) return undefined
  const cells = draw(encode(bytes, capacity), version)
  const scale = Math.max(1, Math.ceil(width / (cells.length + 2 * margin)))
  const side = (cells.length + 2 * margin) * scale
  const cellAt = (pixel: number) => Math.floor(pixel / scale) - margin
  return png(
    Array.from({ length: side }, (_, y) =>
      Buffer.from(Array.from({ length: side }, (_, x) => (cells[cellAt(y)]?.[cellAt(x)] ? 0 : 255))),
    ),
  )
}
