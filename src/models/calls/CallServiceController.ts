import { autorun, makeAutoObservable, observableRef } from 'mobx'
import { appProvider } from '../../core/appProvider'
import type { Root } from '../../core/Root'
import { callAudio } from '../../platform/callAudio'
import { calls } from '../../platform/calls'
import type { Call, CallsListeners } from '../../platform/calls/types'
import { dismissKeyboard } from '../../platform/keyboard'
import { createSound } from '../../platform/sounds'
import { systemCalls } from '../../platform/systemCalls'
import type { SystemCall, SystemCallsListeners } from '../../platform/systemCalls/types'
import { fullName } from '../../utils/fullName'
import { CallState, CallType, SpeakerOutput } from '../enumerations'
import { TimerController } from '../TimerController'
import { CallNotices } from './CallNotices'
import { findCaller, loadOpponentNameAndAvatar, type Opponent } from './opponents'

/** How long a call that has been announced may take to arrive. */
const WAIT_FOR_SESSION = 10_000

/** The same in every language. */
const stateTexts: Record<CallState, string> = {
  [CallState.New]: '',
  [CallState.Connecting]: 'Connecting...',
  [CallState.Established]: 'Established',
  [CallState.Failed]: 'Failed',
  [CallState.Finished]: 'Finished',
}

const connectionStates: Partial<Record<RTCPeerConnectionState, CallState>> = {
  connecting: CallState.Connecting,
  connected: CallState.Established,
  failed: CallState.Failed,
  disconnected: CallState.Finished,
  closed: CallState.Finished,
}

interface Announcement {
  ID: string
  initiatorID: number
  /** The caller's name, as the message says it. */
  handle?: string
  callType?: CallType
}

const mediaOf = (type: CallType) => (type === CallType.Video ? 'video' : 'audio')
const typeOf = ({ media }: Call): CallType => (media === 'video' ? CallType.Video : CallType.Audio)

/**
 * The user's one call, from the first ring to its end. Whatever takes a while may come back when the call is over
 * or another one has begun: `turn` tells.
 */
export class CallServiceController {
  readonly model: Root
  /** The call that rings, is being placed or runs. */
  session?: Call = undefined
  callType: CallType = CallType.Audio
  callState: CallState = CallState.New
  readonly timer = new TimerController(0, true)
  localStream?: MediaStream = undefined
  remoteStream?: MediaStream = undefined
  isActiveCall = false
  /** A call is being placed. */
  callIsProcessing = false
  isPresentIncomingCallModal = false
  /** A call has been announced and is still on its way. */
  isWaitingRealSession = false
  opponentName = ''
  opponentAvatar = ''
  audioIsMuted = false
  videoIsMuted = false
  speakerOutput: SpeakerOutput = SpeakerOutput.Ear
  /** The call screen is in front. */
  isVideoScreen = false
  /** Whom the user wants to call is being looked for. */
  private lookup?: object = undefined
  /** The user has answered on the system's call screen, before the call or the microphone was there. */
  needAutoAnswerCall = false
  readonly notices = new CallNotices()
  private audioSessionActivated = false
  private turn = {}
  private announced?: Announcement = undefined
  private cancelWait = () => {}
  private readonly ringing = createSound('calling', true)
  private readonly ending = createSound('end_call')

  constructor(model: Root) {
    this.model = model
    makeAutoObservable<this, Hidden>(
      this,
      {
        model: false,
        session: observableRef,
        lookup: observableRef,
        localStream: observableRef,
        remoteStream: observableRef,
        audioSessionActivated: false,
        presentId: false,
        turn: false,
        announced: false,
        cancelWait: false,
        notices: false,
        ringing: false,
        ending: false,
      },
      { autoBind: true },
    )
  }

  /** Nothing of a call stands between the screens and the status bar. */
  get disableSafeArea(): boolean {
    return !this.isActiveCall && !this.callIsProcessing
  }

  /** A bar above the other screens leads back to the call. */
  get isBarShown(): boolean {
    return !this.disableSafeArea && !this.isVideoScreen
  }

  /** The call screen has something to show. */
  get hasCall(): boolean {
    return this.session !== undefined || this.callIsProcessing || this.needAutoAnswerCall
  }

  /** Of the call that is here or has been announced. */
  private get presentId(): string | undefined {
    return this.session?.id ?? this.announced?.ID
  }

  /** The other side can not be reached, and may come back. */
  get isLost(): boolean {
    const { callState, timer } = this
    // Their devices look for a new way to each other, and until then nobody hears anything.
    const isSought = callState === CallState.Connecting && timer.startDate !== undefined
    return isSought || callState === CallState.Finished || callState === CallState.Failed
  }

  get callStatus(): string {
    const isCounted = this.timer.isTimerActive && !this.isLost
    return isCounted ? this.timer.clock : stateTexts[this.callState]
  }

  init(): void {
    calls.listen(this.createListeners())
  }

  /** From when on it is known who uses this phone. A call may have started the application. */
  watchSystem(): void {
    // Otherwise the system would show calls that nobody can answer.
    if (!calls.isPossible) return
    systemCalls.watch(this.createSystemListeners())
    autorun(() => systemCalls.setReachable(this.model.session.isAuthorized))
  }

  get isLoading(): boolean {
    return this.lookup !== undefined
  }

  setIsLoading(isLoading: boolean): void {
    this.lookup = isLoading ? {} : undefined
  }

  /** The result tells whether they are still wanted: the user may have turned away, and look for somebody else by then. */
  beginLookup(): () => boolean {
    this.setIsLoading(true)
    const { lookup } = this
    return () => lookup === this.lookup
  }

  setCallType(callType: CallType): void {
    this.callType = callType
  }

  setVideoScreen(isOpen: boolean): void {
    this.isVideoScreen = isOpen
  }

  /** What is known of the other side already is shown until more comes. */
  async startCall(
    userId: string,
    connectyUserId: number,
    callType: CallType,
    opponent: Opponent = {},
  ): Promise<void> {
    if (this.hasCall) {
      this.notices.showToastActiveCallInfo()
      return
    }
    const turn = this.begin(callType, opponent)
    this.callIsProcessing = true
    try {
      const person = await loadOpponentNameAndAvatar(userId)
      // The line may be about to come back.
      await this.model.connectyCubeAuthController.connect()
      if (turn !== this.turn) return
      this.setOpponent(person)
      const call = calls.place(connectyUserId, mediaOf(callType))
      this.setCallSession(call)
      if (!(await this.openMedia(call))) {
        if (turn === this.turn) this.stopCall()
        return
      }
      await this.ring(call, userId)
    } catch (error) {
      appProvider.application.logger.warn('Nobody can be called', error)
      if (turn !== this.turn) return
      this.stopCall()
      this.notices.showToastConnectionError()
    }
  }

  private async ring(call: Call, userId: string): Promise<void> {
    const { profile, callHistoryList } = this.model
    const handle = fullName(profile.firstName, profile.lastName) || profile.space?.name || ''
    const { id: uuid, initiatorId, opponentId } = call
    systemCalls.reportOutgoing(this.describe(call))
    // Otherwise the system says when there is sound.
    if (!systemCalls.isPresent) callAudio.dialing.play()
    await call.ring(handle)
    if (call.isOver) return
    const { opponentName: name, opponentAvatar: avatar, callType } = this
    callHistoryList.addOutgoing(uuid, opponentId, { name, avatar, userId })
    appProvider.application.sendCallNotification([userId], {
      uuid,
      handle,
      initiatorId,
      opponentIds: [opponentId],
      callType,
    })
  }

  async acceptCall(fromSystem = false): Promise<void> {
    const { session: call, turn } = this
    if (!call || call.isOver || this.callIsProcessing || this.callState !== CallState.New) return
    this.needAutoAnswerCall = false
    // What was missing at the last try may be there now.
    this.model.snacksCtrl.hidePassing()
    this.stopSounds()
    this.setCallState(CallState.Connecting)
    if (!(await this.openMedia(call))) {
      if (turn !== this.turn) return
      // The user may allow it now, or turn the call down.
      this.setCallState(CallState.New)
      this.showIncomingCallModal()
      return
    }
    this.model.callHistoryList.setAnswered(call.id)
    this.hideIncomingCallModal()
    if (!this.isVideoScreen) appProvider.application.navigateToVideoScreen()
    if (!fromSystem) systemCalls.reportAnswered(this.describe(call))
    await call.accept().catch(error => {
      appProvider.application.logger.warn('The call can not be answered', error)
      call.hangUp()
    })
  }

  rejectCall(): void {
    this.session?.reject()
    this.reset()
  }

  /** Ends whatever there is of a call. */
  stopCall(): void {
    const { session: call, announced } = this
    call?.hangUp()
    // The user has answered on the system's screen, and ends the call before it has arrived.
    if (announced) this.rejectUnseen(announced.ID, announced.initiatorID)
    // A call that was never answered has left the sound to whatever plays.
    if (this.localStream) callAudio.stop()
    if (this.isActiveCall) this.ending.play()
    this.notices.hideCallNotifications()
    this.reset()
  }

  setAudioMuteState(isMuted: boolean, fromSystem = false): void {
    if (!this.session) return
    this.audioIsMuted = isMuted
    this.session.mute('audio', isMuted)
    if (!fromSystem) systemCalls.reportMuted(this.session.id, isMuted)
  }

  setVideoMuteState(isMuted: boolean): void {
    if (!this.session) return
    this.videoIsMuted = isMuted
    this.session.mute('video', isMuted)
  }

  setSpeakerOutput(output: SpeakerOutput): void {
    this.speakerOutput = output
    callAudio.setLoudspeaker(output === SpeakerOutput.Loud)
  }

  switchCamera(): void {
    // Another application may hold the other camera.
    this.session?.switchCamera().catch(error => appProvider.application.logger.warn('No other camera', error))
  }

  /** Somebody calls, and the call itself is still on its way. */
  onDummyCallListener(call: Announcement): void {
    const { session, callHistoryList } = this.model
    if (this.isLost || this.announced) this.leaveCallBefore(call.ID, call.initiatorID)
    // It may be meant for somebody who has signed out, or have been here and be over.
    if (!session.isAuthorized || this.hasCall || callHistoryList.has(call.ID)) {
      // It rings there all the same.
      if (call.ID !== this.presentId) systemCalls.reportEnded(call.ID)
      return
    }
    this.begin(call.callType ?? CallType.Audio, { name: call.handle })
    this.announced = call
    this.awaitSession()
    this.showIncomingCallModal()
    void this.loadOpponentNameAndAvatarForIncomingCall(call.ID, call.initiatorID)
  }

  /** The line is open. A call that has started the application can only come from now on. */
  onLine(): void {
    if (this.announced) this.awaitSession()
  }

  private awaitSession(): void {
    this.cancelWait()
    this.isWaitingRealSession = true
    this.cancelWait = appProvider.application.epoch.later(this.reset, WAIT_FOR_SESSION)
  }

  clear(): void {
    this.reset()
    this.callType = CallType.Audio
    this.opponentName = ''
    this.opponentAvatar = ''
  }

  /** The screen that shows the call is leaving, and goes on naming the other side until it has left. */
  private reset(): void {
    // Nobody else stops the system's call screen.
    if (this.presentId) systemCalls.reportEnded(this.presentId)
    this.turn = {}
    this.hideIncomingCallModal()
    this.cancelWait()
    this.announced = undefined
    this.isWaitingRealSession = false
    this.session = undefined
    this.localStream = undefined
    this.remoteStream = undefined
    this.isActiveCall = false
    this.callIsProcessing = false
    this.lookup = undefined
    this.audioIsMuted = false
    this.videoIsMuted = false
    this.needAutoAnswerCall = false
    this.speakerOutput = SpeakerOutput.Ear
    this.callState = CallState.New
    this.timer.clear()
  }

  private createListeners(): CallsListeners {
    /** Only the present call may change anything. */
    const ofSession =
      <Rest extends unknown[]>(run: (...rest: Rest) => void) =>
      (call: Call, ...rest: Rest) => {
        if (call === this.session) run(...rest)
      }
    const ended = <Rest extends unknown[]>(tell: (name: string, ...rest: Rest) => void) =>
      ofSession((...rest: Rest) => {
        this.stopCall()
        tell(this.opponentName, ...rest)
      })
    return {
      incoming: this.onIncoming,
      accepted: (call, isElsewhere) => {
        // Also one that was declined here.
        if (isElsewhere) this.model.callHistoryList.setAnswered(call.id)
        ofSession(this.onAccepted)(call, isElsewhere)
      },
      rejected: ended(this.notices.showToastRejected),
      stopped: ended(this.notices.showToastStopped),
      unanswered: ended(this.notices.showToastUnanswered),
      stream: ofSession(this.setRemoteStream),
      progress: ofSession(this.onProgress),
      closed: ofSession(() => this.stopCall()),
    }
  }

  private createSystemListeners(): SystemCallsListeners {
    return {
      registered: ({ token }) => {
        const { device, session } = this.model
        device.setVoipToken(token)
        if (session.isAuthorized) appProvider.application.updateDevice(device.serialize())
      },
      displayed: ({ id, handle, name, hasVideo }) => {
        this.onDummyCallListener({
          ID: id,
          initiatorID: Number(handle),
          handle: name,
          callType: hasVideo ? CallType.Video : CallType.Audio,
        })
      },
      answered: this.onSystemAnswer,
      ended: this.onSystemEnd,
      muted: ({ isMuted }) => this.setAudioMuteState(isMuted, true),
      audioReady: this.onSystemAudio,
      opened: () => {
        if (this.isBarShown) appProvider.application.navigateToVideoScreen()
      },
    }
  }

  /** A new call shows nothing of the last one. */
  private begin(callType: CallType, opponent: Opponent): object {
    this.model.snacksCtrl.hidePassing()
    this.clear()
    this.callType = callType
    this.setOpponent(opponent)
    return this.turn
  }

  private setOpponent({ name, avatar }: Opponent): void {
    this.opponentName = name || this.opponentName
    this.opponentAvatar = avatar || this.opponentAvatar
  }

  private setCallSession(call: Call): void {
    this.session = call
    this.callType = typeOf(call)
    this.speakerOutput = this.callType === CallType.Video ? SpeakerOutput.Loud : SpeakerOutput.Ear
  }

  private describe({ id, initiatorId, media }: Call): SystemCall {
    return { id, handle: `${initiatorId}`, name: this.opponentName, hasVideo: media === 'video' }
  }

  /** Turns microphone and camera on, or says that they are missing. */
  private async openMedia(call: Call): Promise<boolean> {
    try {
      const stream = await call.getMedia()
      if (call !== this.session) return false
      this.setLocalStream(stream)
      // Before the first tone, which comes from the earpiece too.
      callAudio.start(call.media)
      this.setSpeakerOutput(this.speakerOutput)
      // The user may have pressed these buttons while the system was asking.
      call.mute('audio', this.audioIsMuted)
      call.mute('video', this.videoIsMuted)
      return true
    } catch (error) {
      appProvider.application.logger.warn('No microphone or camera', error)
      if (call !== this.session || call.isOver) return false
      this.notices.showToastNoMedia(this.callType)
      return false
    }
  }

  private setLocalStream(stream: MediaStream): void {
    this.localStream = stream
  }

  /** Keeps the call in the history, then finds out who calls and shows it. */
  private async loadOpponentNameAndAvatarForIncomingCall(
    uuid: string,
    connectyUserId: number,
  ): Promise<void> {
    const { callHistoryList } = this.model
    // Without a network nobody finds out, but the call has been here all the same, and its message may come again.
    callHistoryList.addIncoming(uuid, connectyUserId, this.opponentName)
    const caller = await findCaller(connectyUserId)
    if (!caller) return
    if (uuid === this.presentId) this.setOpponent(caller)
    callHistoryList.setCaller(uuid, caller)
  }

  /** Whoever rings anew has left the call before, though nothing told of it. */
  private leaveCallBefore(newId: string, callerId: number): void {
    const { session, announced, presentId } = this
    if ((session?.opponentId ?? announced?.initiatorID) === callerId && presentId !== newId) this.stopCall()
  }

  private onIncoming(call: Call, callerName: string): void {
    const isEstablished = this.callState === CallState.Established
    // They may have started their phone anew, which shows in the connection by the next ring. Or this one comes late,
    // and they talk on. A call screen of the system's own rings only with the first.
    if (isEstablished && !systemCalls.isPresent && this.session?.opponentId === call.initiatorId) {
      call.fade()
      return
    }
    if (!isEstablished && !this.callIsProcessing) this.leaveCallBefore(call.id, call.initiatorId)
    const isAnnounced = this.announced?.ID === call.id
    // The user may have answered another one that is still on its way.
    if (this.hasCall && !isAnnounced) {
      call.reject(true)
      systemCalls.reportEnded(call.id)
      return
    }
    const { opponentName: name, opponentAvatar: avatar, needAutoAnswerCall } = this
    if (isAnnounced) this.announced = undefined
    this.begin(typeOf(call), isAnnounced ? { name, avatar } : {})
    this.setOpponent({ name: callerName })
    this.setCallSession(call)
    this.needAutoAnswerCall = isAnnounced && needAutoAnswerCall
    if (this.needAutoAnswerCall) this.answerIfReady()
    else this.showIncomingCallModal()
    void this.loadOpponentNameAndAvatarForIncomingCall(call.id, call.initiatorId)
  }

  private onAccepted(isElsewhere: boolean): void {
    const { session } = this
    if (isElsewhere) {
      this.stopCall()
      this.notices.showToastActiveCallInfo()
      return
    }
    if (session) systemCalls.reportConnected(session.id)
    this.notices.showToastAccepted(this.opponentName)
    this.stopSounds()
    this.setCallState(CallState.Connecting)
    this.setOnCall()
  }

  private setRemoteStream(stream: MediaStream): void {
    this.remoteStream = stream
    this.setOnCall()
  }

  private setOnCall(): void {
    this.callIsProcessing = false
    this.isActiveCall = true
    // Whoever looks at the news meanwhile goes on hearing the other side.
    this.model.videoSoundCtrl.setSoundMuted(true)
  }

  private onProgress(state: RTCPeerConnectionState): void {
    const next = connectionStates[state]
    if (!next) return
    if (next === CallState.Established) this.setSpeakerOutput(this.speakerOutput)
    this.setCallState(next)
  }

  private setCallState(state: CallState): void {
    this.callState = state
    if (state === CallState.Established && this.timer.startDate === undefined) this.timer.start()
  }

  private showIncomingCallModal(): void {
    this.isPresentIncomingCallModal = true
    if (!systemCalls.isPresent) this.ringing.play()
    dismissKeyboard()
  }

  private hideIncomingCallModal(): void {
    this.isPresentIncomingCallModal = false
    this.stopSounds()
  }

  private stopSounds(): void {
    callAudio.dialing.stop()
    this.ringing.stop()
  }

  private onSystemAnswer({ id }: { id: string }): void {
    if (this.isActiveCall || id !== this.presentId) return
    this.needAutoAnswerCall = true
    this.hideIncomingCallModal()
    appProvider.application.navigateToVideoScreen()
    this.answerIfReady()
  }

  private onSystemEnd({ id, handle }: { id: string; handle: string }): void {
    if (this.session?.id === id) {
      if (this.isActiveCall || this.callIsProcessing) this.stopCall()
      else this.rejectCall()
      return
    }
    if (this.announced?.ID === id) this.reset()
    this.rejectUnseen(id, Number(handle))
  }

  private rejectUnseen(id: string, callerId: number): void {
    calls
      .rejectUnseen(id, callerId)
      .catch(error => appProvider.application.logger.warn('The caller rings on', error))
  }

  private onSystemAudio({ isReady }: { isReady: boolean }): void {
    this.audioSessionActivated = isReady
    if (!isReady) return
    if (this.callIsProcessing) callAudio.dialing.play()
    this.answerIfReady()
  }

  /** The call and the microphone come in any order. */
  private answerIfReady(): void {
    if (this.needAutoAnswerCall && this.audioSessionActivated && this.session) void this.acceptCall(true)
  }
}

/** What does not concern whoever watches the call. */
type Hidden =
  | 'lookup'
  | 'audioSessionActivated'
  | 'presentId'
  | 'turn'
  | 'announced'
  | 'cancelWait'
  | 'ringing'
  | 'ending'
