/*
 * Puts the shared call controller and the call history into fixed states, so that the call screens
 * can be shown without a real call. During writes the wanted fields onto the controller and then
 * renders its children, while History fills the list before its screen appears. The samples differ
 * only in the fields they pass. No step here resets the model afterwards.
 */
import { runInAction } from 'mobx'
import { type PropsWithChildren, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { CallIndicator } from '../../components/calls/CallIndicator'
import { IncomingCall } from '../../components/calls/IncomingCall'
import { appProvider } from '../../core/appProvider'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import type { CallServiceController } from '../../models/calls/CallServiceController'
import { CallState, CallType } from '../../models/enumerations'
import { locale } from '../../translations'
import { CallHistoryScreen } from './CallHistoryScreen'
import { VideoScreen } from './VideoScreen'

const photo = addressOf(require('../../../backend/media/people/02.jpg'))
const names: Record<string, string> = {
  ru: 'Александра Константинопольская',
  ar: 'فاطمة الزهراء بنت عبد الرحمن',
}
const nameOf = () => names[locale] ?? 'Alexandra Featherstonehaugh'

/** As if the call had come that far. */
const During = ({ call, children }: PropsWithChildren<{ call: Partial<CallServiceController> }>) => {
  // The initializer runs once, before the children render, and the action groups the assignments
  // into one change. The given fields come last and win over the defaults, so an empty
  // opponentAvatar replaces the photo. Fields that are not named keep what the controller already
  // holds.
  useState(() =>
    runInAction(() =>
      Object.assign(appProvider.application.model.callServiceController, {
        opponentName: nameOf(),
        opponentAvatar: photo,
        ...call,
      }),
    ),
  )
  return children
}

/**
 * VideoScreen navigates back when it is focused and hasCall is false, so the fields passed here
 * have to amount to a call.
 */
const screen = (call: Partial<CallServiceController>) => () => (
  <During call={call}>
    <VideoScreen />
  </During>
)

const incoming = (call: Partial<CallServiceController>) => () => (
  <During call={{ isPresentIncomingCallModal: true, ...call }}>
    <View style={StyleSheet.absoluteFill}>
      <IncomingCall />
    </View>
  </During>
)

const fillHistory = () => {
  const { callHistoryList } = appProvider.application.model
  const calls = [
    { isIncoming: true, isMissed: true, avatar: photo },
    { isIncoming: false, isMissed: false },
    { isIncoming: true, isMissed: false, avatar: photo },
  ]
  // The position sets both id and time: the calls lie an hour apart, at 9:05, 10:05 and 11:05 UTC,
  // in June because months count from zero. Position 0 is falsy, so the first call gets the short
  // name and the others the long one.
  for (const [at, call] of calls.entries())
    callHistoryList.add({
      uuid: `${at}`,
      userId: `${at}`,
      connectyUserId: at,
      name: at ? nameOf() : 'Emma Lind',
      created: Date.UTC(2026, 5, 1, 9 + at, 5),
      ...call,
    })
}

const History = () => {
  // Passed as a function and not called, so React runs it on the first render only. A call here
  // would add the three entries on every render.
  useState(fillHistory)
  return <CallHistoryScreen />
}

/**
 * An active video call makes VideoScreen show the video views in place of the opponent, which is
 * what the loading sample of the video call relies on.
 */
export const samples: Samples = {
  'Audio call': {
    loading: screen({ callIsProcessing: true }),
    failed: screen({ isActiveCall: true, callState: CallState.Failed, opponentAvatar: '' }),
    full: screen({ isActiveCall: true, callState: CallState.Established, audioIsMuted: true }),
  },
  'Video call': {
    loading: screen({ isActiveCall: true, callType: CallType.Video }),
    full: screen({ callIsProcessing: true, callType: CallType.Video, opponentAvatar: '' }),
  },
  'Incoming call': {
    loading: incoming({ isWaitingRealSession: true }),
    full: incoming({ callType: CallType.Video }),
  },
  'Call bar': {
    full: () => (
      <During call={{ isActiveCall: true }}>
        <CallIndicator />
        <History />
      </During>
    ),
  },
  'Call history': { empty: () => <CallHistoryScreen />, full: () => <History /> },
}
