/** The stories of people and places, over the main feed. */
export const HighlightsHorizontalList = () => null
