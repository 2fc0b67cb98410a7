/*
 * Stands in for users who have no open line, both as those who are called and as callers. What is
 * said to them enters through hear, and their answers leave through the say function given at
 * construction. The latest call of each user is remembered, so that repeated rings are answered
 * once and hangUp knows whom to tell.
 */
import { randomUUID } from 'node:crypto'
import type { Signal } from '../../src/platform/calls/signals.ts'
import { answerTo, offerOf } from './sdp.ts'

/** What somebody without a device does when called. */
export const habits = { silent: 'silent', accept: 'accept', reject: 'reject', busy: 'busy' } as const
type Habit = keyof typeof habits

const RING_EVERY = 5000

type Say = (from: number, to: number, signal: Signal) => void

/** Plays everybody who has no device on the line. Their calls have neither sound nor picture. */
export class Party {
  private readonly say: Say
  private readonly habits = new Map<number, Habit>()
  /** The latest call of each, as its caller describes it. */
  private readonly calls = new Map<number, Omit<Signal, 'type' | 'sdp'>>()
  /**
   * Timers by the caller's id, so each caller rings at most one person at a time.
   */
  private readonly ringing = new Map<number, NodeJS.Timeout>()

  constructor(say: Say) {
    this.say = say
  }

  setHabit(userId: number, habit: Habit): void {
    this.habits.set(userId, habit)
  }

  hear(userId: number, signal: Signal): void {
    const { type, sdp = '', callId, media, callerId, opponentId } = signal
    if (type !== 'call') {
      // Any answer addressed to a ringing caller ends the ringing; network candidates are no
      // answer and leave it going.
      if (type !== 'iceCandidates') this.stopRinging(userId)
      return
    }
    // A caller repeats the same call while it rings. Only the first with a given callId gets a
    // reaction.
    if (this.calls.get(userId)?.callId === callId) return
    const call = { callId, media, callerId, opponentId }
    this.calls.set(userId, call)
    const habit = this.habits.get(userId) ?? 'silent'
    if (habit === 'accept') this.say(userId, callerId, { ...call, type: 'accept', sdp: answerTo(sdp) })
    else if (habit !== 'silent')
      this.say(userId, callerId, {
        ...call,
        type: 'reject',
        info: habit === 'busy' ? { already_on_call: 'true' } : {},
      })
  }

  /** Calls somebody, who hears it again and again until there is an answer. */
  call(callerId: number, opponentId: number, media: Signal['media'], initiatorName: string): string {
    const call = { callId: randomUUID(), media, callerId, opponentId }
    const signal: Signal = { ...call, type: 'call', sdp: offerOf(media), info: { initiatorName } }
    const ring = () => this.say(callerId, opponentId, signal)
    this.stopRinging(callerId)
    this.calls.set(callerId, call)
    // The interval waits before its first turn, hence the direct ring below. Without unref the
    // timer would keep the process alive.
    this.ringing.set(callerId, setInterval(ring, RING_EVERY).unref())
    ring()
    return call.callId
  }

  hangUp(userId: number): boolean {
    const call = this.calls.get(userId)
    this.stopRinging(userId)
    if (!call) return false
    // Either side may hang up: in a call from 5 to 6, user 6 tells 5 and user 5 tells 6.
    const other = call.callerId === userId ? call.opponentId : call.callerId
    this.say(userId, other, { ...call, type: 'hangUp' })
    this.calls.delete(userId)
    return true
  }

  reset(): void {
    for (const userId of [...this.ringing.keys()]) this.stopRinging(userId)
    this.calls.clear()
    this.habits.clear()
  }

  private stopRinging(userId: number): void {
    // Clearing an absent timer does nothing, so callers need not check whether anybody rings.
    clearInterval(this.ringing.get(userId))
    this.ringing.delete(userId)
  }
}
