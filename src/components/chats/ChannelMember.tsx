/*
 * Draws a member's row from the chat service's user record and ties it to the app's navigation.
 * The profile's space id decides whether the picture can be pressed, and a comparison with the
 * user's own id whether the chat button appears.
 */
import { observer } from 'mobx-react-lite'
import { Image, StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { Touchable } from '../../elements/Touchable'
import type { ChatMember } from '../../platform/chatService'
import { isRTL, strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

/** One of the people in a chat. The picture leads to their page, the button to a conversation with them. */
export const ChannelMember = observer(({ user }: ChatMember) => {
  // The two functions are taken off the application and called on their own, so they must work
  // without it as their this.
  const { model, navigateToSpaceScreen, onChatWithMember } = appProvider.application
  // A member can come without a user record, and then has no row at all.
  if (!user) return null
  // A missing name becomes an empty text. Without a profile space the picture gets no press
  // handler.
  const { id, name = '', image, profile_space_id } = user
  return (
    <View style={styles.row}>
      <AvatarBlock
        size="large"
        image={image}
        label={name}
        onPress={profile_space_id ? () => navigateToSpaceScreen(profile_space_id) : undefined}
      />
      <AppText numberOfLines={1} size={18} lineHeight={24} weight="600" style={styles.name}>
        {name}
      </AppText>
      {id !== model.profile.id && (
        <Touchable
          aria-label={strings('common.chat')}
          onPress={() => onChatWithMember(id)}
          style={styles.chat}
        >
          <Image source={ImageAssets.send_message_btn} style={styles.sign} />
        </Touchable>
      )}
    </View>
  )
})

const { aligned } = Theme

/**
 * The sign is mirrored for languages written from right to left. The direction is read once, when
 * the module loads, so a later change does not reach this style.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Theme.space12, paddingVertical: aligned(10) },
  name: { flex: 1 },
  chat: {
    width: aligned(40),
    height: aligned(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(5),
    backgroundColor: Theme.bg2GrayColor,
  },
  sign: { width: aligned(17), height: aligned(17), transform: [{ scaleX: isRTL ? -1 : 1 }] },
})
