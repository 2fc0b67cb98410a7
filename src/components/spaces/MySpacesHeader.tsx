/*
 * Switches between a round search button and an open search field, with the button for requests
 * beside it. Both the focus and the search text live in the shared list model, so what is typed
 * here narrows the list drawn elsewhere. Closing the field and clearing the text are separate
 * steps. A search may therefore go on while the field is closed, and the button then shows as
 * active.
 */
import { observer } from 'mobx-react-lite'
import { useCallback } from 'react'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { appProvider } from '../../core/appProvider'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { SpacesSearchBlock } from '../../elements/forms/SpacesSearchBlock'
import { SpotlightViewProvider } from '../../elements/SpotlightViewProvider'
import { strings } from '../../translations'
import { counterText } from '../../utils/counterText'
import { Theme } from '../../utils/theme'
import { GlyphPill } from './header/GlyphPill'
import { useBackFromSearch } from './header/useBackFromSearch'
import { useSearchMotion } from './header/useSearchMotion'

/** The search among the user's own spaces, and the way to what arrives for them. */
export const MySpacesHeader = observer(() => {
  const { model, navigateToMembershipChatsScreen } = appProvider.application
  const { searchField, searchString, setSearchString } = model.mySpacesList
  // Follows the focus alone, not the text, and supplies the animated style of the requests button.
  const motion = useSearchMotion(searchField.focused)
  // Ends the search altogether by dropping focus and text. The field's own clear action empties
  // the text and leaves the focus as it is. The callback keeps its identity while the model's
  // members stay the same, so the hook below is not handed a new function on each render.
  const clearSearch = useCallback(() => {
    searchField.setFocused(false)
    setSearchString('')
  }, [searchField, setSearchString])
  // Going back concerns the search as long as either part remains. With the field closed and
  // "lake" still in the text, the condition holds.
  useBackFromSearch(searchField.focused || searchString !== '', clearSearch)
  const counter = counterText(model.appCtrl?.businessMenuBadgeCount)
  return (
    <View style={styles.row}>
      {searchField.focused ? (
        <SpacesSearchBlock
          autofocus
          disableAnimation
          searchField={searchField}
          onSearchClear={() => setSearchString('')}
        />
      ) : (
        <GlyphPill icon="search" active={searchString !== ''} onPress={() => searchField.setFocused(true)} />
      )}
      <Animated.View style={[styles.buttons, motion.buttons]}>
        <SpotlightViewProvider keyStep="CommunityScreen-1">
          {view => (
            <View ref={view}>
              <ButtonOutlined
                text={strings('space.requests')}
                counter={counter}
                numberOfLines={1}
                onPress={() => navigateToMembershipChatsScreen()}
                style={styles.requests}
              />
            </View>
          )}
        </SpotlightViewProvider>
      </Animated.View>
    </View>
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  row: {
    minHeight: aligned(52),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  buttons: { flexShrink: 1 },
  requests: { height: aligned(36), borderRadius: aligned(18), paddingHorizontal: Theme.space16 },
})
