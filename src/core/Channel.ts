/*
 * Keeps one socket with one channel for the signed-in user and passes the events heard there to
 * the application's operations. `joinChannel` is the way in and may be called repeatedly: it opens
 * or revives the socket and joins only when the topic has changed. A close or an error schedules
 * the same call again, until `disconnect` drops the socket.
 */
import { type Channel as PhoenixChannel, Socket } from 'phoenix'
import { oneOf, record, text } from '../api/records/shape'
import { SpaceMembershipStatus, Wire } from '../api/ServerTypes'
import { appProvider } from './appProvider'
import { CHANNEL_URL } from './config'
import { unattended } from './operations/operations'
import type { Root } from './Root'

const REJOIN_AFTER = 1000

const MembershipDecision = record({ space_id: text, status: oneOf(SpaceMembershipStatus) })

/** The backend's line to the signed-in user. Each connection carries the token of the moment it opens. */
export class Channel {
  private readonly model: Root
  private socket?: Socket
  private userChannel?: PhoenixChannel
  private cancelRejoin?: () => void

  constructor(model: Root) {
    this.model = model
  }

  private connect(): Socket {
    const { logger } = appProvider.application
    const socket = new Socket(CHANNEL_URL, { params: { access_token: this.model.session.accessToken } })
    const rejoin = () => {
      // A socket that has been let go still reports its closing, and must not bring the line back.
      if (socket === this.socket) this.rejoinChannel()
    }
    socket.onOpen(() => logger.log('Socket opened'))
    socket.onClose(() => {
      logger.log('Socket closed')
      rejoin()
    })
    // The error itself holds the address, and the address holds the token.
    socket.onError(() => {
      logger.error('Socket error')
      rejoin()
    })
    socket.onMessage(message => logger.log('Socket message', message))
    socket.connect()
    return socket
  }

  joinChannel(): void {
    const { session, profile } = this.model
    if (!session.isAuthorized || !profile.id) return
    // Phoenix ignores this while the connection is up, and after a break it reopens the same
    // socket, whose channels then rejoin by themselves.
    if (this.socket) this.socket.connect()
    else this.socket = this.connect()
    const topic = `user:${profile.id}`
    // The usual end of a rejoin: the channel is kept, and with it its handlers, which a second
    // join would double.
    if (this.userChannel?.topic === topic) return
    this.userChannel?.leave()
    this.userChannel = this.join(this.socket, topic)
  }

  private join(socket: Socket, topic: string): PhoenixChannel {
    const app = appProvider.application
    const channel = socket.channel(topic, {})
    const on = (event: string, handle: (payload: unknown) => void) =>
      channel.on(event, payload => {
        // Events that still arrive for a channel that was left or replaced are dropped.
        if (channel === this.userChannel) handle(payload)
      })
    on('space_membership_decision', payload => {
      const decision = MembershipDecision(payload)
      if (decision) app.updateSpaceMembershipStatus(decision)
    })
    on('new_complaint', payload => {
      const complaint = Wire.Complaint(payload)
      if (complaint) app.addComplaint(complaint)
    })
    on('space_disabled', () => {
      const { space, publicProfileTimer } = this.model.profile
      space?.clearEnabled()
      publicProfileTimer.clear()
    })
    // Phoenix runs the `ok` handler again after each rejoin of the same channel, so this flag
    // tells the first join from later ones.
    let isFirst = true
    channel
      .join()
      .receive('ok', answer => {
        app.logger.log(`Channel '${topic}' joined successfully`, answer)
        unattended(app.findMissedDecisions())
        // Whoever joins for the first time has just read them.
        if (!isFirst) unattended(app.getUserComplaints())
        isFirst = false
      })
      .receive('error', answer => app.logger.log(`Unable to join channel ${topic}`, answer))
    return channel
  }

  private rejoinChannel(): void {
    // One break can report both an error and a close. Cancelling the earlier timer leaves a single
    // attempt, one second after the last report.
    this.cancelRejoin?.()
    this.cancelRejoin = appProvider.application.epoch.later(() => this.joinChannel(), REJOIN_AFTER)
  }

  disconnect(): void {
    const { socket } = this
    this.cancelRejoin?.()
    // Emptied before the socket is closed, so that the close handler no longer recognises it and
    // schedules nothing.
    this.socket = undefined
    this.userChannel = undefined
    socket?.disconnect()
  }
}
