/**
 * The logo as a pen draws it, on the 24 grid of the icons. The glyphs are the outlines of these lines.
 * Where a line meets itself it stops inside the stem, or the edge there would be drawn twice.
 */
export const mark = {
  line: 'M5.5 2.95L5.5 21.05L12 21.05A6.5 6.5 0 1 0 5.642 13.199',
  width: 2.9,
  dot: { x: 12, y: 14.55, radius: 2.3 },
}

/** The word mark: each letter from its own left edge, with the baseline at 0 and small letters 10 high. */
export const word = {
  width: 2.3,
  length: 103.7,
  letters: [
    { x: 0, line: 'M0 -15.4L0 0L5 0A5 5 0 1 0 0.109 -6.04' },
    { x: 14.1, line: 'M5 0A5 5 0 0 1 5 -10A5 5 0 0 1 5 0Z' },
    { x: 28.8, line: 'M0 0L0 -10M0.105 -6.198A4.8 4.8 0 0 1 4.8 -10' },
    { x: 37.3, line: 'M0 -10L4.6 0L9.2 -10' },
    { x: 49.9, line: 'M9.891 -6.04A5 5 0 1 0 5 0L10 0L10 -5.6' },
    { x: 65.3, line: 'M0 0L0 -10M0.101 -6.356A4.6 4.6 0 0 1 9.2 -5.4L9.2 0' },
    { x: 79.9, line: 'M0 0L0 -10', dot: { x: 0, y: -14.1, radius: 1.5 } },
    { x: 85.2, line: 'M0 -14L0 -3.4A3.4 3.4 0 0 0 3.4 0L4.4 0M0 -10L4.4 -10' },
    { x: 93.9, line: 'M0.15 -5L9.85 -5A4.9 4.9 0 1 0 8.6 -1.6' },
  ],
}
