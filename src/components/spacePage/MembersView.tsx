/*
 * Shows the members of a community in two sections, administrators and ordinary members, with
 * search and retry left to `SearchedListScreen`. The list model supplies the people, the viewer
 * and the search text, while the space is looked up by its id to decide whether an invite button
 * floats over the list. Scrolling is passed to that button so that it can collapse, and a row
 * leads to a person's page or to a menu of actions.
 */
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AnimatedWidthButton, type CollapsibleButton } from '../../elements/buttons/AnimatedWidthButton'
import { EmptyContentBlock } from '../../elements/lists/EmptyContentBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import type { Section } from '../../elements/lists/SectionedList'
import { useSnackAbove } from '../../elements/snackPlace'
import { getMemberMenuItems } from '../../models/spacePage/getMemberMenuItems'
import type { MembersList } from '../../models/spacePage/MembersList'
import type { SpaceMember } from '../../models/spaces/parts/SpaceMembers'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { SearchedListScreen } from './SearchedListScreen'
import { SpaceSettingsMember } from './SpaceSettingsMember'

/** The people of a community by their roles. */
export const MembersView = observer(({ list }: { list: MembersList }) => {
  const { model, getSpaceMembers, navigateToPerson, navigateToInviteCommunity, showMenuModal } =
    appProvider.application
  const { administrators, users, viewer, spaceId } = list
  // The lookup may find nothing, which is why the next check uses `?.`.
  const space = model.spaces.get(spaceId)
  // Stays null while the invite button is not drawn, and the scroll handler then passes on that
  // null.
  const button = useRef<CollapsibleButton>(null)
  // A truthy `hasAdminRules` proves that the space exists, so `isBanned` and the navigation below
  // can use it without a further check.
  const mayInvite = space?.hasAdminRules && !space.isBanned
  // A hook must run at every render, so the case without a button passes 0 instead of skipping the
  // call. With the button, the snack is placed 54 + 46 = 100 design units up.
  useSnackAbove(mayInvite ? INVITE_BOTTOM + aligned(46) : 0)
  // The key identifies the section and is also the translation key of its heading. Empty sections
  // are dropped: 2 administrators and 0 members leave one section, and with nobody at all the list
  // is empty, which brings up `ListEmptyComponent`.
  const sections: Section<SpaceMember>[] = [
    { key: 'common.admin.many', data: administrators },
    { key: 'common.member.many', data: users },
  ].filter(({ data }) => data.length > 0)
  return (
    <SearchedListScreen
      title={strings('common.member.many')}
      list={list}
      onRetry={() => getSpaceMembers(list)}
      button={
        mayInvite && (
          <View style={styles.invite}>
            <AnimatedWidthButton
              ref={button}
              text={strings('common.invite')}
              onPress={() => navigateToInviteCommunity(space)}
            />
          </View>
        )
      }
    >
      <ScrollListWithShadow<SpaceMember, Section<SpaceMember>>
        listType="SectionList"
        style={styles.fill}
        onScroll={event => AnimatedWidthButton.processOnScrollForCollapse(button.current, event)}
        sectionListProps={{
          sections,
          question: list.searchString,
          keyExtractor: ({ id }) => id,
          contentContainerStyle: styles.list,
          // A community always has its owner.
          ListEmptyComponent: (
            <EmptyContentBlock text={strings('space.deleted')} imageSource={ImageAssets.space_empty} />
          ),
          // The dividing line separates sections, so the first one has none. The comparison is by
          // identity with the filtered array: if there are no administrators, the members come
          // first and lose the line. The number is the section's length, as in "(12)" for 12
          // people.
          renderSectionHeader: ({ section }) => (
            <AppText
              role="heading"
              size={13}
              weight="500"
              color={Theme.grayIconColor}
              style={[styles.heading, section !== sections[0] && styles.divided]}
            >
              {`${strings(section.key)} (${section.data.length})`}
            </AppText>
          ),
          // `viewer` is compared by identity, so it must be the very object held in the lists, not
          // a copy with the same id. A member without a `user` still gets a row, but a press on it
          // does nothing. The menu's items are handed over as a function, to be built from the
          // list and the pressed member when it is called.
          renderItem: ({ item }) => (
            <SpaceSettingsMember
              item={item}
              isMe={item === viewer}
              onMemberPress={() => item.user && navigateToPerson(item.user)}
              onMenuPress={member => showMenuModal(() => getMemberMenuItems(list, member))}
            />
          ),
        }}
      />
    </SearchedListScreen>
  )
})

const { aligned } = Theme

/**
 * Shared by the button's style and the snack's offset, so moving the button moves the snack along
 * with it.
 */
const INVITE_BOTTOM = aligned(54)

/**
 * The bottom padding of 110 units exceeds the 100 reserved for the button, so the last row can be
 * scrolled above it. Keep it larger if the button is moved up.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingHorizontal: Theme.screenWidthPadding, paddingBottom: aligned(110) },
  heading: { paddingTop: Theme.space16, paddingBottom: Theme.space8, textTransform: 'uppercase' },
  divided: { marginTop: Theme.space8, borderTopWidth: 1, borderTopColor: Theme.bgColorLightGray },
  invite: { position: 'absolute', bottom: INVITE_BOTTOM, end: aligned(15) },
})
