/** What a badge shows; an empty one is not drawn. */
export const counterText = (value = 0, maxValue = 30): string =>
  value >= maxValue ? `${maxValue}+` : value ? String(value) : ''
