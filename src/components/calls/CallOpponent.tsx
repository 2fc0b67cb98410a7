/*
 * Stacks the other person's picture, name and the given status lines in the middle of a call
 * screen. Name and picture come from the shared call controller and, as this is an observer,
 * follow its changes; the lines come from the caller.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { Icon } from '../../elements/Icon'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** Who is on the other side, and what the call is doing. */
export const CallOpponent = observer(({ lines }: { lines: string[] }) => {
  // Empty lines are dropped, so a caller may pass a text that is not there yet as an empty string.
  // The text is also the key of its line, so the lines must differ from each other.
  const { opponentName, opponentAvatar } = appProvider.application.model.callServiceController
  return (
    <View style={styles.block}>
      <AvatarBlock
        image={opponentAvatar}
        customSize={{ width: aligned(100), height: aligned(100) }}
        renderDummy={() => (
          <View style={styles.dummy}>
            <Icon name="user" size={aligned(44)} color={Theme.bgColor} />
          </View>
        )}
      />
      <AppText size={22} weight="600" color={Theme.bgColor} numberOfLines={2} style={styles.name}>
        {opponentName}
      </AppText>
      {lines.filter(Boolean).map(line => (
        <AppText key={line} size={16} lineHeight={20} color={Theme.bgColor} style={styles.line}>
          {line}
        </AppText>
      ))}
    </View>
  )
})

/**
 * The dummy repeats the avatar's 100 by 100, so a missing picture moves nothing below it.
 */
const styles = StyleSheet.create({
  block: { alignSelf: 'stretch', alignItems: 'center', paddingHorizontal: Theme.space24 },
  dummy: {
    width: aligned(100),
    height: aligned(100),
    borderRadius: aligned(50),
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: Theme.grayIconColor,
  },
  name: { marginTop: Theme.space16, marginBottom: Theme.space8, textAlign: 'center' },
  line: { textAlign: 'center' },
})
