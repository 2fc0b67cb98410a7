/*
 * Builds the HTML of a small web chat: a searchable list of conversations and a page for a single
 * one. Both wrap their changing part in an element that knows its own address; a script fetches
 * that address every second and swaps the content when it differs. The application's surroundings
 * travel along in the query of links and addresses, so the next page receives them again. Buttons
 * in the footer post messages to the application through the bridge script that page adds.
 */
import { here } from '../address.ts'
import { escapeHtml, page } from './page.ts'

export interface Conversation {
  /** Under which its messages are kept. */
  chat: string
  /** What opens it. */
  query: string
  name: string
  picture?: string
  /**
   * Oldest first: the list shows the last entry as the preview.
   */
  talk: { text: string; isOwn: boolean; author: string }[]
  /** The space behind it, for its page and for calls. */
  spaceId?: string
}

/**
 * Passed to both pages; its surroundings are written back into the query of each chat address they
 * build.
 */
interface Chat {
  /** The name behind the token. */
  reader?: string
  /** What the application has told, by the names of its headers. */
  surroundings: URLSearchParams
}

/** The application leaves it to the chat to scroll. */
const style = `<style>
  html { overflow: hidden }
  body { box-sizing: border-box; height: 100dvh; overflow-y: auto }
  a.row { display: flex; gap: 12px; align-items: center; padding: 10px 0; color: inherit; text-decoration: none }
  a.row img { width: 48px; height: 48px; object-fit: cover; border-radius: 24px }
  a.row span { display: block }
  input { box-sizing: border-box; width: 100%; padding: 12px 16px; border: 1px solid #ddd8ee; border-radius: 20px; font: inherit }
  .said { overflow-wrap: anywhere; max-width: 75%; width: fit-content; margin: 8px 0; padding: 8px 14px; border-radius: 16px; background: #f1eefc }
  .mine { margin-inline-start: auto; background: #6a4be8; color: #fff }
  .said small { display: block; color: #77758c }
  form { display: flex; gap: 8px }
  form button { padding: 0 16px; border: 0; border-radius: 20px; background: #6a4be8; color: #fff; font: inherit }
  details { margin-top: 32px }
</style>`

/** Everything that the page can ask of the application around it. */
const wishes = (spaceId: string, picture: string) => [
  { type: 'copy', text: 'Fresh bread at four' },
  { type: 'open', text: 'https://example.com/' },
  { type: 'navigate', spaceId },
  { type: 'mute', text: 'Team' },
  { type: 'unmute', text: 'Team' },
  { type: 'media' },
  { type: 'contacts' },
  { type: 'calls' },
  { type: 'mediaActions', text: picture, mime: 'image/jpeg' },
  { type: 'call', spaceId },
]

/**
 * Takes a partial conversation because the list may have none with a space; the wishes then carry
 * empty strings.
 */
const footer = ({ reader, surroundings }: Chat, { spaceId = '', picture = '' }: Partial<Conversation>) => {
  // Escaping lets the JSON sit inside a quoted attribute: {"type":"media"} is written with &quot;
  // for each quote, and the browser gives the plain JSON back through dataset.wish.
  const buttons = wishes(spaceId, picture).map(
    wish => `<button class="action" data-wish="${escapeHtml(JSON.stringify(wish))}">${wish.type}</button>`,
  )
  // Of each header only its name and whether a value came are shown, not the value. The script
  // relies on post, which page defines above the body.
  return `<details>
<summary class="quiet">${reader ? `Signed in as ${escapeHtml(reader)}` : 'Not signed in'}</summary>
<p class="quiet">${[...surroundings].map(([name, value]) => `${name}: ${value ? 'received' : 'missing'}`).join('<br>')}</p>
${buttons.join('\n')}
<a class="action" href="https://example.com/">A page outside the chat</a>
</details>
<script>
for (const button of document.querySelectorAll('[data-wish]'))
  button.onclick = () => post(JSON.parse(button.dataset.wish))
</script>`
}

/** What others write shows by itself. */
const staysFresh = `<script>
const refresh = async () => {
  const shown = document.getElementById('live')
  const answer = await fetch(shown.dataset.from).catch(() => undefined)
  if (!answer?.ok) return
  const fresh = new DOMParser().parseFromString(await answer.text(), 'text/html').getElementById('live')
  if (!fresh || fresh.innerHTML === shown.innerHTML) return
  shown.innerHTML = fresh.innerHTML
  dispatchEvent(new Event('refreshed'))
}
setInterval(refresh, 1000)
</script>`

/**
 * The id is what the refresh script looks for, both in the shown page and in the fetched one, so
 * the two must keep it. The conversation page also sends its messages to data-from. An empty query
 * gives "?&...", which parses like "?...".
 */
const live = ({ surroundings }: Chat, query: string, content: string) =>
  `<div id="live" data-from="${escapeHtml(`${here}/chat/ui?${query}&${surroundings}`)}">${content}</div>`

export const chatListPage = (chat: Chat, conversations: Conversation[]): string => {
  // The "listed" in the link marks whoever comes from here. A conversation without messages gets
  // an empty preview, since escapeHtml turns undefined into an empty string.
  const rows = conversations.map(
    ({
      query,
      name,
      picture = '',
      talk,
    }) => `<a class="row" href="${here}/chat/ui?${query}&listed&${escapeHtml(`${chat.surroundings}`)}">
<img src="${escapeHtml(picture)}" alt=""><div><b>${escapeHtml(name)}</b>
<span class="quiet"><bdi>${escapeHtml(talk.at(-1)?.text)}</bdi></span></div></a>`,
  )
  // The search runs again after each refresh because the new rows arrive unhidden. The last style
  // rule is needed because "display: flex" on a row would otherwise beat the hidden attribute.
  return page({
    title: 'Chats',
    head: style,
    body: `<input id="searchChat" placeholder="Search">
${live(chat, '', rows.join('\n'))}
${footer(chat, conversations.find(({ spaceId }) => spaceId) ?? {})}
${staysFresh}
<script>
const search = () => {
  for (const row of document.querySelectorAll('.row'))
    row.hidden = !row.textContent.toLowerCase().includes(searchChat.value.trim().toLowerCase())
}
searchChat.oninput = search
addEventListener('refreshed', search)
</script>
<style>.row[hidden] { display: none !important }</style>`,
  })
}

/** Whoever has come from the list finds the way back to it. */
export const conversationPage = (chat: Chat, conversation: Conversation, isListed: boolean): string => {
  const { query, name, talk } = conversation
  // Authors are named only where the query starts with "main_space", and not on the reader's own
  // messages.
  const said = talk.map(({ text, isOwn, author }) => {
    const signature = query.startsWith('main_space') && !isOwn ? `<small>${escapeHtml(author)}</small>` : ''
    return `<p class="said${isOwn ? ' mine' : ''}">${signature}<bdi>${escapeHtml(text)}</bdi></p>`
  })
  // The form stands outside the live element, so a refresh leaves a half-written message alone.
  // The field is emptied only after a successful answer, and only if its text has not changed
  // meanwhile; a failed sending keeps it. The script calls refresh from staysFresh, which
  // therefore has to come first.
  return page({
    title: name,
    head: style,
    body: `${isListed ? `<a href="${here}/chat/ui?${escapeHtml(`${chat.surroundings}`)}">All chats</a>` : ''}
<h1>${escapeHtml(name)}</h1>
${live(chat, query, said.join('\n'))}
<form id="write"><input id="sendMessage" placeholder="Message" autocomplete="off" dir="auto"><button>Send</button></form>
${footer(chat, conversation)}
${staysFresh}
<script>
const form = document.getElementById('write')
const showEnd = () => form.scrollIntoView({ block: 'end' })
addEventListener('refreshed', showEnd)
showEnd()
form.onsubmit = async event => {
  event.preventDefault()
  const text = sendMessage.value
  if (!text.trim()) return
  const headers = { 'Content-Type': 'application/json' }
  const address = document.getElementById('live').dataset.from
  const answer = await fetch(address, { method: 'POST', headers, body: JSON.stringify({ text }) }).catch(() => undefined)
  if (!answer?.ok) return
  if (sendMessage.value === text) sendMessage.value = ''
  await refresh()
}
</script>`,
  })
}
