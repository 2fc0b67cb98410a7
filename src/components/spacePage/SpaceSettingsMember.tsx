/*
 * Shows one member as a row: avatar, name and profession on the left, a menu button on the right.
 * The two parts are separate touch targets, one leading to the member's own page and the other
 * handing the whole member back to the caller. Nothing is changed here; the caller acts, and
 * `isChanging` on the observed item then shows a spinner in place of the menu icon.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { SpaceMember } from '../../models/spaces/parts/SpaceMembers'
import { personName } from '../../utils/fullName'
import { Theme } from '../../utils/theme'

interface SpaceSettingsMemberProps {
  item: SpaceMember
  isMe: boolean
  /**
   * Receives the id of the member's profile space, not the id of the user.
   */
  onMemberPress: (profileSpaceId: string) => unknown
  onMenuPress: (item: SpaceMember) => unknown
}

/** One of those who belong to a community. */
export const SpaceSettingsMember = observer((props: SpaceSettingsMemberProps) => {
  const { item, isMe, onMemberPress, onMenuPress } = props
  const { user, isChanging } = item
  // A member may come without its user, and then there is no name or avatar to show, so the row is
  // left out.
  if (!user) return null
  // The profile space may be missing. The person part is then disabled, and the check in its
  // handler also lets the compiler know that `page.id` exists.
  const { profile_space: page, avatar, is_banned } = user
  const name = personName(user)
  return (
    <View style={styles.row}>
      <Touchable disabled={!page} onPress={() => page && onMemberPress(page.id)} style={styles.person}>
        <AvatarBlock image={avatar} customSize={SIZE} isBlocked={is_banned} />
        <View style={styles.texts}>
          <AppText numberOfLines={1} size={16} weight="600" lineHeight={22}>
            {name}
          </AppText>
          {!!page?.profession && (
            <AppText numberOfLines={1} size={13} lineHeight={18} color={Theme.darkGrayIconColor}>
              {page.profession}
            </AppText>
          )}
        </View>
      </Touchable>
      {!isMe && (
        <Touchable
          aria-label={`${iconLabel('ellipsis')}, ${name}`}
          disabled={isChanging}
          aria-busy={isChanging}
          onPress={() => onMenuPress(item)}
          style={styles.menu}
        >
          {isChanging ? (
            <Spinner aria-hidden />
          ) : (
            <Icon name="ellipsis" size={Theme.fontSize16} color={Theme.grayIconColor} />
          )}
        </Touchable>
      )}
    </View>
  )
})

const { aligned } = Theme

/**
 * Read only when a row is drawn, by which time the module has run through, so it may stand below
 * the component.
 */
const SIZE = { width: aligned(40), height: aligned(40) }

/**
 * The menu is 44 wide for the finger, but its icon is only about 16. Centred, that leaves (44 -
 * 16) / 2 = 14 on each side, and the negative end margin takes it back, so that the icon and not
 * its touch area lines up with the edge of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  person: {
    flex: 1,
    minHeight: aligned(56),
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    paddingVertical: aligned(6),
  },
  texts: { flex: 1 },
  menu: {
    width: aligned(44),
    height: aligned(44),
    marginEnd: -aligned(14),
    alignItems: 'center',
    justifyContent: 'center',
  },
})
