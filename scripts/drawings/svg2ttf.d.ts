declare module 'svg2ttf' {
  /** `ts` is the time written into the font; a fixed one keeps the file the same from run to run. */
  export default function svg2ttf(font: string, options?: { ts?: number }): { buffer: Uint8Array }
}
