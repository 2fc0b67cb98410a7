import { requireOptionalNativeModule } from 'expo'
import { AppRegistry, DeviceEventEmitter } from 'react-native'
import { strings } from '../../translations'
import type { SystemCall, SystemCalls } from './types'

interface Native {
  addListener(name: 'opened', listener: () => void): void
  start(name: string, text: string, hasVideo: boolean): void
}

const native = requireOptionalNativeModule<Native>('OngoingCall')

let running: SystemCall | undefined
let isOver = Promise.resolve()
let end = () => {}

const begin = (call: SystemCall): void => {
  running = call
  isOver = new Promise(resolve => {
    end = () => {
      running = undefined
      resolve()
    }
  })
  native?.start(call.name, strings('common.call'), call.hasVideo)
}

/** Android has no call screen for us. It lets a call go on in the background as long as a task of ours runs. */
export const systemCalls: SystemCalls = {
  isPresent: false,
  watch({ opened, ended }) {
    AppRegistry.registerHeadlessTask('OngoingCall', () => () => isOver)
    native?.addListener('opened', opened)
    DeviceEventEmitter.addListener('ongoingCallClosed', () => {
      const call = running
      end()
      if (call) ended(call)
    })
  },
  setReachable() {},
  reportOutgoing: begin,
  reportAnswered: begin,
  reportConnected() {},
  reportEnded(callId) {
    // Somebody else may have called meanwhile.
    if (callId === running?.id) end()
  },
  reportMuted() {},
}
