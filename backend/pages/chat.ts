import { here } from '../address.ts'
import { escapeHtml, page } from './page.ts'

export interface Conversation {
  /** What opens it. */
  query: string
  name: string
  picture?: string
  last: string
  /** The space behind it, for its page and for calls. */
  spaceId?: string
}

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
  .said { max-width: 75%; width: fit-content; margin: 8px 0; padding: 8px 14px; border-radius: 16px; background: #f1eefc }
  .mine { margin-inline-start: auto; background: #6a4be8; color: #fff }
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

const footer = ({ reader, surroundings }: Chat, { spaceId = '', picture = '' }: Partial<Conversation>) => {
  const buttons = wishes(spaceId, picture).map(
    wish => `<button class="action" data-wish="${escapeHtml(JSON.stringify(wish))}">${wish.type}</button>`,
  )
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

export const chatListPage = (chat: Chat, conversations: Conversation[]): string =>
  page({
    title: 'Chats',
    head: style,
    body: `<input id="searchChat" placeholder="Search">
${conversations
  .map(
    ({
      query,
      name,
      picture = '',
      last,
    }) => `<a class="row" href="${here}/chat/ui?${query}&${chat.surroundings}">
<img src="${escapeHtml(picture)}" alt=""><div><b>${escapeHtml(name)}</b><span class="quiet">${escapeHtml(last)}</span></div></a>`,
  )
  .join('\n')}
${footer(chat, conversations.find(({ spaceId }) => spaceId) ?? {})}
<script>
searchChat.oninput = () => {
  for (const row of document.querySelectorAll('.row'))
    row.hidden = !row.textContent.toLowerCase().includes(searchChat.value.trim().toLowerCase())
}
</script>
<style>.row[hidden] { display: none !important }</style>`,
  })

export const conversationPage = (chat: Chat, conversation: Conversation): string =>
  page({
    title: conversation.name,
    head: style,
    body: `<h1>${escapeHtml(conversation.name)}</h1>
<div id="talk"><p class="said">${escapeHtml(conversation.last)}</p></div>
<form id="write"><input id="sendMessage" placeholder="Message" autocomplete="off"></form>
${footer(chat, conversation)}
<script>
document.getElementById('write').onsubmit = event => {
  event.preventDefault()
  const said = document.createElement('p')
  said.className = 'said mine'
  said.textContent = sendMessage.value
  if (sendMessage.value.trim()) talk.append(said)
  sendMessage.value = ''
}
</script>`,
  })
