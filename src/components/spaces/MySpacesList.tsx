/*
 * Shows the user's spaces one role at a time, under a header with the search and above a floating
 * button that creates another. The model supplies the three role lists, and this view keeps which
 * role was chosen. Roles without spaces are not offered. When no role has any, the view shows a
 * skeleton, a retry block or an invitation to create a space, depending on how the loading went.
 */
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { SpaceMembershipRole } from '../../api/ServerTypes'
import type { AppScreen } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AnimatedWidthButton, type CollapsibleButton } from '../../elements/buttons/AnimatedWidthButton'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { Icon } from '../../elements/Icon'
import { FiltersList } from '../../elements/lists/FiltersList'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { SpotlightViewProvider } from '../../elements/SpotlightViewProvider'
import { MySpacesSkeleton } from '../../elements/skeletons'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { useSnackAboveCorner } from '../navigation/useSnackAboveCorner'
import { MySpaceListView } from './MySpaceListView'
import { MySpacesHeader } from './MySpacesHeader'

interface MySpacesListProps {
  /** Where the page of a space leads back to. */
  backTo: AppScreen
}

const { Owner, Admin, Member } = SpaceMembershipRole

/** The spaces that the user owns, runs or belongs to. */
export const MySpacesList = observer(({ backTo }: MySpacesListProps) => {
  const { model, getAllMySpaces, getSpacesByOwner, navigateToCreateSpace } = appProvider.application
  const { ownerSpaces, adminSpaces, memberSpaces, searchString, isEmpty, loading, failed } =
    model.mySpacesList
  // Holds the wish and not what is shown. For someone who is just a member it stays at Owner while
  // the member list is drawn, and once owned spaces arrive the view moves to them.
  const [chosen, choose] = useState<SpaceMembershipRole>(Owner)
  // Lets the scroll handler collapse the button directly, without a render of this view for each
  // scroll event. It is null while the list and its button are not mounted.
  const button = useRef<CollapsibleButton>(null)
  // The order matters, since the first role left after filtering is the fallback. With no owned
  // spaces, two administered and five joined, Admin is shown until the user picks Member.
  const roles = [
    { id: Owner, text: 'common.owner', spaces: ownerSpaces },
    { id: Admin, text: 'common.admin.one', spaces: adminSpaces },
    { id: Member, text: 'common.member.one', spaces: memberSpaces },
  ].filter(({ spaces }) => spaces.length > 0)
  // While the list loads, a role may be without its spaces for a moment.
  const role = roles.find(({ id }) => id === chosen) ?? roles[0]
  // The floating button exists just when there is a role to show, so the corner needs to be kept
  // free in that case alone.
  useSnackAboveCorner(role !== undefined)
  // The second read starts after the first has finished, and a rejection of the first keeps it
  // from starting. The promise covers both, so whoever awaits the refresh waits for the two
  // together.
  const refresh = async () => {
    await getAllMySpaces()
    await getSpacesByOwner()
  }
  // Known spaces take precedence: while a role has some, they stay on screen even if a reload is
  // running or has failed. Among the rest, loading is tested before failure, so a retry shows the
  // skeleton and not the old error.
  return (
    <View style={styles.fill}>
      <MySpacesHeader />
      {role ? (
        <>
          <FiltersList
            data={roles.map(({ id, text }) => ({ id, text: strings(text) }))}
            value={role.id}
            onSelect={choose}
          />
          <ScrollListWithShadow
            listType="FlatList"
            style={styles.fill}
            onScroll={event => AnimatedWidthButton.processOnScrollForCollapse(button.current, event)}
            flatListProps={{
              data: role.spaces,
              question: `${role.id} ${searchString}`,
              // Space ids identify the rows, so a card keeps its state when others are added or
              // removed around it.
              keyExtractor: ({ id }) => id,
              contentContainerStyle: styles.list,
              ItemSeparatorComponent: Separator,
              onRefresh: refresh,
              // The last card gets extra room below, so it can be scrolled clear of the floating
              // button. In a list of five that is index 4. A single space is first and last at
              // once and gets it too.
              renderItem: ({ item, index }) => (
                <MySpaceListView
                  space={item}
                  backTo={{ screen: backTo }}
                  isLast={index === role.spaces.length - 1}
                />
              ),
            }}
          />
          <SpotlightViewProvider keyStep="CommunityScreen-2">
            {view => (
              <View ref={view} style={styles.create}>
                <AnimatedWidthButton
                  ref={button}
                  text={strings('space.add')}
                  onPress={navigateToCreateSpace}
                />
              </View>
            )}
          </SpotlightViewProvider>
        </>
      ) : isEmpty && loading ? (
        <MySpacesSkeleton />
      ) : isEmpty && failed ? (
        <RetryBlock onPress={refresh} />
      ) : (
        <View style={styles.empty}>
          <Icon name="space_empty" size={aligned(68)} color={Theme.lightPurple} />
          <AppText lineHeight={20} style={styles.text}>
            {strings('registration.space')}
          </AppText>
          <SpotlightViewProvider keyStep="CommunityScreen-2">
            {view => (
              <View ref={view}>
                <ButtonOutlined
                  text={strings('space.add')}
                  onPress={navigateToCreateSpace}
                  style={styles.add}
                />
              </View>
            )}
          </SpotlightViewProvider>
        </View>
      )}
    </View>
  )
})

/**
 * Defined outside the view so that the list receives the same component on each render. A function
 * made inside would be a new type every time, and the separators would be mounted afresh.
 */
const Separator = () => <View style={styles.separator} />

/**
 * The view above uses this too, which works because its body first runs after the module has been
 * evaluated. The styles below read it at once, so it must stay before them.
 */
const { aligned } = Theme

/**
 * `create` is positioned absolutely and so takes no room from the list, which scrolls beneath it.
 */
const styles = StyleSheet.create({
  fill: { flex: 1 },
  list: { paddingVertical: Theme.space16, paddingHorizontal: Theme.screenWidthPadding },
  separator: { height: Theme.space20 },
  create: { position: 'absolute', bottom: Theme.space20, end: aligned(15) },
  add: { paddingHorizontal: Theme.space20 },
  empty: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: Theme.space16,
    paddingHorizontal: aligned(40),
  },
  text: { textAlign: 'center' },
})
