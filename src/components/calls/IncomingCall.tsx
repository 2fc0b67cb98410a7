/*
 * Puts a full-screen dialog over the app while the call controller says that an incoming call is
 * to be shown. The outer component only watches that flag; the sheet inside holds the hooks, so
 * they take effect when it is mounted and end with it. Answers go back to the controller, whose
 * observed state then decides what the sheet shows and when it leaves.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { Icon } from '../../elements/Icon'
import { Rising } from '../../elements/modals/Arriving'
import { Spinner } from '../../elements/Spinner'
import { useSnackAboveCover } from '../../elements/snackPlace'
import { CallState, CallType } from '../../models/enumerations'
import { onBackPress } from '../../platform/backButton'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { ACTION_HEIGHT, CallAction } from './CallAction'
import { CallBackground } from './CallBackground'
import { CallOpponent } from './CallOpponent'

const { aligned } = Theme
/**
 * Shared by the row of actions and the snack bar's offset, which adds the height of an action: 60
 * and 84 make 144 before scaling.
 */
const BOTTOM = aligned(60)

/** Somebody calls. It covers whatever the user is doing until there is an answer. */
export const IncomingCall = observer(() =>
  appProvider.application.model.callServiceController.isPresentIncomingCallModal ? (
    <Rising distance={Theme.screenHeight}>
      <Sheet />
    </Rising>
  ) : null,
)

/**
 * A component of its own because the hooks must not run while nobody calls: the handler below
 * swallows the back button for as long as it is registered.
 */
const Sheet = observer(() => {
  const calls = appProvider.application.model.callServiceController
  // Until the real session is there, a spinner stands in place of both buttons, so the call can be
  // neither accepted nor rejected from here. After that, accepting also needs the state New, while
  // rejecting has no such condition.
  const { callType, isWaitingRealSession, callState, opponentAvatar } = calls
  useSnackAboveCover(BOTTOM + ACTION_HEIGHT)
  // Nobody turns a call down by going back.
  useEffect(() => onBackPress(() => true), [])
  return (
    <View role="dialog" aria-modal aria-label={strings('call.incoming')} style={styles.sheet}>
      <CallBackground picture={opponentAvatar}>
        <View style={styles.opponent}>
          <CallOpponent lines={[strings('call.incoming')]} />
          <Icon
            name={callType === CallType.Audio ? 'sound_enabled' : 'videocam_enabled'}
            size={aligned(46)}
            color={Theme.bgColor}
          />
        </View>
        <View style={styles.actions}>
          {isWaitingRealSession ? (
            <Spinner size="large" style={styles.waiting} />
          ) : (
            <>
              <CallAction
                icon="end_call"
                label={strings('common.end')}
                color={Theme.darkRed}
                onPress={() => calls.rejectCall()}
              />
              <CallAction
                icon="end_call"
                isLifted
                label={strings('common.accept')}
                color={Theme.greenColor}
                disabled={callState !== CallState.New}
                onPress={() => calls.acceptCall()}
              />
            </>
          )}
        </View>
      </CallBackground>
    </View>
  )
})

/**
 * The actions are placed from the bottom edge, independent of how tall the name and the lines
 * above them grow.
 */
const styles = StyleSheet.create({
  sheet: { flex: 1 },
  opponent: { marginTop: aligned(134), alignItems: 'center', gap: Theme.space20 },
  actions: {
    position: 'absolute',
    start: aligned(30),
    end: aligned(30),
    bottom: BOTTOM,
    flexDirection: 'row',
  },
  waiting: { flex: 1 },
})
