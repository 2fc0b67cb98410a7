import type { Host } from './inside/host.ts'

/** Where the bundle expects the local backend. */
const BACKEND = 'localhost:4010'

type Network = Pick<Host, 'send' | 'connect' | 'say' | 'hangUp'> & { close(): void }

/** The phone's network ends at the backend of its test; whoever asks for more is reported. */
export const networkTo = (port: number, complain: Host['complain']): Network => {
  const sockets: WebSocket[] = []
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
    const address = reach(url)
    if (!address) return ''
    const response = await fetch(address, options)
    const { status, statusText } = response
    return JSON.stringify({ status, statusText, headers: [...response.headers], text: await response.text() })
  }
  return {
    send: (request, answer) => void exchange(request).then(answer, () => answer('')),
    connect: (url, hear) => {
      const socket = new WebSocket(reach(url) ?? 'ws://localhost:1')
      socket.onopen = () => hear('websocketOpen', '')
      socket.onmessage = ({ data }) => hear('websocketMessage', String(data))
      socket.onclose = ({ reason }) => hear('websocketClosed', reason)
      return sockets.push(socket) - 1
    },
    say: (socket, text) => sockets[socket]?.send(text),
    hangUp: socket => sockets[socket]?.close(),
    close: () => {
      for (const socket of sockets) {
        socket.onclose = null
        socket.close()
      }
    },
  }
}
