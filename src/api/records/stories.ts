/*
 * Shapes single stories and groups them by space in two ways, as a reel with its own viewed mark
 * and as a space with its list of stories.
 */
import { entity, flag, list, number, type Of, record, text, time } from './shape.ts'
import { Space } from './spaces.ts'

export const Story = entity({
  media: text,
  viewed: flag,
  views_count: number,
  inserted_at: time,
  space_id: text,
})
export type Story = Of<typeof Story>

/** A reel: the recent stories of one space. */
export const Highlight = entity({ space: Space, viewed: flag })
export type Highlight = Of<typeof Highlight>

export const SpaceStories = record({ id: text, space: Space, stories: list(Story) })
export type SpaceStories = Of<typeof SpaceStories>
