import type { Host } from './inside/host.ts'

/** Where the bundle expects the local backend. */
const BACKEND = 'localhost:4010'

type Network = Pick<Host, 'send' | 'connect' | 'say' | 'hangUp'> & {
  /** Ends every connection that is open. */
  cut(): void
  /** Nothing is heard any more. */
  close(): void
}

const ANALYTICS = 'https://api2.amplitude.com/'

/**
 * The phone's network ends at the backend of its test; whoever asks for more is reported. Only the analytics are
 * heard, since they have to know the phone again.
 */
export const networkTo = (
  port: number,
  isOnline: Host['isOnline'],
  complain: Host['complain'],
  onAnalytics: (events: { device_id: string }[]) => void,
): Network => {
  const sockets: WebSocket[] = []
  let isClosed = false
  const reach = (address: string): string | undefined => {
    const url = new URL(address)
    if (url.host !== BACKEND) {
      complain(`The network was asked for ${address}`)
      return undefined
    }
    url.port = String(port)
    return url.href
  }
  const exchange = async (request: string): Promise<string> => {
    const { url, ...options } = JSON.parse(request)
    if (url.startsWith(ANALYTICS)) {
      onAnalytics(JSON.parse(options.body).events)
      return JSON.stringify({ status: 200, statusText: 'OK', headers: [], text: '{"code":200}' })
    }
    const address = isOnline() && reach(url)
    if (!address) return ''
    const response = await fetch(address, options)
    const { status, statusText } = response
    return JSON.stringify({ status, statusText, headers: [...response.headers], text: await response.text() })
  }
  const cut = () => {
    for (const socket of sockets) socket.close()
  }
  return {
    send: (request, answer) =>
      void exchange(request)
        .catch(() => '')
        .then(text => isClosed || answer(text)),
    connect: (url, hear) => {
      const socket = new WebSocket((isOnline() && reach(url)) || 'ws://localhost:1')
      const tell = (event: string, text: string) => isClosed || hear(event, text)
      socket.onopen = () => tell('websocketOpen', '')
      socket.onmessage = ({ data }) => tell('websocketMessage', String(data))
      socket.onclose = ({ reason }) => tell('websocketClosed', reason)
      return sockets.push(socket) - 1
    },
    say: (socket, text) => sockets[socket]?.send(text),
    hangUp: socket => sockets[socket]?.close(),
    cut,
    close: () => {
      isClosed = true
      cut()
    },
  }
}
