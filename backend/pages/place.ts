/*
 * Renders one place as a page of its own, with the same name, description and cover in the visible
 * body and in the preview tags; without a cover the avatar is used.
 */
import type * as Wire from '../../src/api/records/index.ts'
import { escapeHtml, page } from './page.ts'

/**
 * A missing value still yields the tag, with empty content.
 */
const property = (name: string, content = '') =>
  `<meta property="og:${name}" content="${escapeHtml(content)}">`

/** A place's own web site, with what link previews read. */
export const placePage = ({
  name = '',
  description,
  avatar,
  cover = avatar,
  address,
}: Wire.SpaceShort): string =>
  page({
    title: name,
    head: [
      property('title', name),
      property('site_name', name),
      property('description', description),
      property('image', cover),
    ].join('\n'),
    body: `<img src="${escapeHtml(cover)}" alt="">
<h1>${escapeHtml(name)}</h1>
<p>${escapeHtml(description)}</p>
<p class="quiet">${escapeHtml(address)}</p>`,
  })
