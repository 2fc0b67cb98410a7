/*
 * Draws a contact as a row with two independent parts. The left part shows the picture, name and
 * profession, and may open a space or share an invitation link; the right part, Actions, offers a
 * call and a chat or an invitation by SMS. Both read the contact and the application's model as
 * observers, so the row changes when, for example, a registration becomes known. Neither keeps
 * state of its own.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { AvatarDummy } from '../../elements/avatars/AvatarDummy'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import { InviteUserContact, type UserContact } from '../../models/contacts/UserContact'
import { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { avatarDummyOf } from '../../utils/avatarDummies'
import { Theme } from '../../utils/theme'

/** The placeholder of those who are not here yet. */
const INVITED = 12

/** Somebody of the phone book, and how to reach them: here, or with an invitation. */
export const ContactListItem = observer(({ contact }: { contact: UserContact }) => {
  const { model, navigateToSpaceScreen } = appProvider.application
  const { displayName, space, recordId, avatarDummyIcon } = contact
  const isInvitation = contact instanceof InviteUserContact
  // There are three outcomes: an invitation shares a link, a contact with a space opens it, and a
  // contact without one leaves this undefined or null, so the row below is not made touchable. The
  // link generator is fetched on the press, not while drawing.
  const open = isInvitation
    ? () => model.inviteCtrl.getInviteGenerator().onPressShareLink()
    : space && (() => navigateToSpaceScreen(space.id))
  // Kept apart because the same content goes either into a Touchable or into a plain View.
  const about = (
    <>
      <AvatarBlock
        image={space?.avatar}
        size="medium"
        renderDummy={size => (
          <AvatarDummy
            size={size}
            icon={avatarDummyIcon}
            variant={isInvitation ? INVITED : avatarDummyOf(recordId)}
          />
        )}
      />
      <View style={styles.texts}>
        <AppText
          size={16}
          weight="600"
          lineHeight={20}
          numberOfLines={1}
          color={isInvitation ? Theme.tintColor : undefined}
        >
          {displayName}
        </AppText>
        {space?.professionOrType ? (
          <AppText size={13} lineHeight={18} numberOfLines={2} color={Theme.darkGrayIconColor}>
            {space.professionOrType}
          </AppText>
        ) : null}
      </View>
    </>
  )
  // The actions stand beside the touchable part, not within it, so pressing one does not also open
  // the space.
  return (
    <View style={styles.row}>
      {open ? (
        <Touchable onPress={open} style={styles.about}>
          {about}
        </Touchable>
      ) : (
        <View style={styles.about}>{about}</View>
      )}
      <Actions contact={contact} />
    </View>
  )
})

/**
 * What is offered is settled by the order of the checks: the user's own entry gets nothing, a
 * registered contact gets call and chat, and only those left can be invited.
 */
const Actions = observer(({ contact }: { contact: UserContact }) => {
  const { model, startCall, onChatWithUserId, inviteOverSms } = appProvider.application
  const { contactsController, profile } = model
  const { registeredContact, phoneContact, space, displayName } = contact
  const glyph = { size: Theme.fontSize20, color: Theme.tintColor }
  // An invitation goes to the first number only. It is undefined when there is no phone contact or
  // its list is empty.
  const number = phoneContact?.phoneNumbers[0]
  // Many people keep their own number too.
  if (registeredContact?.id === profile.id) return null
  if (registeredContact) {
    const { id } = registeredContact
    // Returns instead of falling through, so somebody who is just signing up gets neither buttons
    // nor an invitation.
    if (contactsController.isSigningUp(id)) return null
    // Nobody has to wait for their page.
    const person = space ?? new Space({ id: '', user_id: id, name: displayName })
    // A call takes a whole Space, which is why one with an empty id is made above when none is
    // loaded. A chat needs only the user's id.
    return (
      <>
        <Icon
          {...glyph}
          name="phone"
          aria-label={`${strings('common.call')}, ${displayName}`}
          onPress={() => startCall(person)}
        />
        <Icon
          {...glyph}
          name="chat"
          aria-label={`${strings('common.chat')}, ${displayName}`}
          onPress={() => onChatWithUserId(id)}
        />
      </>
    )
  }
  // Reached only without a registered contact. Nothing is offered without a number, nor while the
  // controller still awaits something.
  if (!number || contactsController.isAwaited) return null
  return (
    <Touchable
      aria-label={`${strings('common.invite')}, ${displayName}`}
      hitSlop={Theme.smallElementsHitSlop}
      onPress={() => inviteOverSms(number)}
    >
      <AppText weight="600" color={Theme.tintColor}>
        {strings('common.invite')}
      </AppText>
    </Touchable>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space24,
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  about: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: Theme.space12 },
  texts: { flex: 1 },
})
