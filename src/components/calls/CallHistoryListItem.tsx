/*
 * Shows one past call with the person's picture, name, direction and time, and offers a phone icon
 * that calls the same person again. The entry's fields are optional in part, so both the row and
 * the call start from defaults for what is missing. A press hands the whole entry to callBack,
 * which goes through the shared call controller.
 */
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { AvatarDummy } from '../../elements/avatars/AvatarDummy'
import { Icon } from '../../elements/Icon'
import type { CallHistoryEntry } from '../../models/calls/CallHistoryList'
import { CallType } from '../../models/enumerations'
import { strings } from '../../translations'
import { avatarDummyOf } from '../../utils/avatarDummies'
import { localizedDateToTime } from '../../utils/dates'
import { Theme } from '../../utils/theme'

/**
 * Calls back with audio, whatever kind the past call was. Name and avatar go along with the two
 * ids.
 */
const callBack = ({ userId = '', connectyUserId = 0, name, avatar }: CallHistoryEntry) => {
  const { model, navigateToVideoScreen } = appProvider.application
  void model.callServiceController.startCall(userId, connectyUserId, CallType.Audio, { name, avatar })
  // The start is not awaited, so this check runs as soon as startCall hands back its promise. The
  // video screen opens only if the controller has a call by then.
  if (model.callServiceController.hasCall) navigateToVideoScreen()
}

/** One call of the past, which may lead to the next. */
export const CallHistoryListItem = ({ callHistory }: { callHistory: CallHistoryEntry }) => {
  // An entry without a user id gets an empty one, which hides the phone icon. The user's own id
  // hides it too, so nobody can call themselves from here.
  const { name, avatar, userId = '', isIncoming, isMissed, created = 0 } = callHistory
  // Serves both as the icon's name and as the end of a translation key. A missed incoming call
  // keeps the incoming icon, but turns dark red and is read out as missed.
  const direction = isIncoming ? 'incoming' : 'outgoing'
  return (
    <View style={styles.row}>
      <AvatarBlock
        image={avatar}
        size="medium"
        renderDummy={size => <AvatarDummy size={size} icon="user" variant={avatarDummyOf(userId)} />}
      />
      <View style={styles.texts}>
        <AppText size={16} weight="600" lineHeight={20} numberOfLines={1}>
          {name}
        </AppText>
        <View style={styles.time}>
          <Icon
            name={direction}
            aria-label={strings(isMissed ? 'call.missed' : `call.${direction}`)}
            size={Theme.fontSize12}
            color={isMissed ? Theme.darkRed : Theme.greenColor}
          />
          <AppText size={13} lineHeight={18} color={Theme.darkGrayIconColor}>
            {localizedDateToTime(created)}
          </AppText>
        </View>
      </View>
      {userId !== '' && userId !== appProvider.application.model.profile.id && (
        <Icon
          name="phone"
          size={Theme.fontSize20}
          color={Theme.tintColor}
          onPress={() => callBack(callHistory)}
        />
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    paddingVertical: Theme.space10,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  texts: { flex: 1 },
  time: { flexDirection: 'row', alignItems: 'center', gap: Theme.aligned(6) },
})
