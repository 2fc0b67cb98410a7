/*
 * Draws the row above the list or the map of spaces: a switch between the two, the search, and
 * buttons for brands and filters. What it shows is read from the application model, and as an
 * observer it draws again when that changes. The focus of the search field steers the layout: it
 * mounts the search block, sets off the motion that takes the switch and the buttons away, and
 * together with the search text decides whether a step back clears the search. Presses go to the
 * filters model or open one of the application's modals.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import Animated from 'react-native-reanimated'
import { appProvider } from '../../../core/appProvider'
import { SpacesSearchBlock } from '../../../elements/forms/SpacesSearchBlock'
import { SwitchInput } from '../../../elements/forms/SwitchInput'
import { Icon } from '../../../elements/Icon'
import { SpotlightViewProvider } from '../../../elements/SpotlightViewProvider'
import { SearchType, SpacesScreenViewMode } from '../../../models/enumerations'
import { strings } from '../../../translations'
import type { GlyphName } from '../../../utils/glyphs'
import { Theme } from '../../../utils/theme'
import { AddBrandButton } from './AddBrandButton'
import { FiltersButton } from './FiltersButton'
import { GlyphPill } from './GlyphPill'
import { useBackFromSearch } from './useBackFromSearch'
import { useSearchMotion } from './useSearchMotion'

const option = (value: SpacesScreenViewMode, name: string, icon: GlyphName) => ({
  value,
  name,
  // A function of the colour, so whoever draws the option settles the colour while the glyph and
  // its size stay fixed here.
  customIcon: (color: string) => <Icon name={icon} size={Theme.fontSize16} color={color} />,
})

/** A list or the map, and what narrows down either. A search takes the whole row. */
export const SpacesHeader = observer(() => {
  const { model, showBrandsListModal, showSpacesFiltersModal } = appProvider.application
  const { spacesScreenCtrl, spacesFilters } = model
  const { searchField, searchString, brandsList, categoriesList } = spacesFilters
  const { isMapView } = spacesScreenCtrl
  // Either source is enough to mark the filters button: a changed filter or a checked category.
  // The search text is read separately, for the search pill.
  const hasActiveFilter = spacesFilters.hasChanges || categoriesList.hasChecked
  const motion = useSearchMotion(searchField.focused)
  // Text that is left after the field has lost its focus still counts as a search. `clearSearch`
  // is handed over without its object, so it has to work unbound.
  useBackFromSearch(searchField.focused || searchString !== '', spacesFilters.clearSearch)

  // The list option stands at position 0 and the map option at 1, the same numbers that `value`
  // takes from `isMapView`. Keep the order and the numbers in step.
  const switchTo = (mode: SpacesScreenViewMode) => {
    spacesScreenCtrl.setViewMode(mode)
    spacesScreenCtrl.setLastWatchedSpaceId('')
  }
  // The switch and the buttons stay mounted during a search and are only animated away, while the
  // search block exists just as long as the field has focus.
  return (
    <View style={styles.row}>
      <SpotlightViewProvider keyStep="Spaces-1">
        {view => (
          <SwitchInput
            switchRef={view}
            options={[
              option(SpacesScreenViewMode.List, strings('spaces.list'), 'list'),
              option(SpacesScreenViewMode.Map, strings('spaces.map'), 'location'),
            ]}
            value={isMapView ? 1 : 0}
            onSwitch={switchTo}
            style={[styles.switch, motion.switch]}
          />
        )}
      </SpotlightViewProvider>
      {searchField.focused && (
        <SpacesSearchBlock
          autofocus
          disableAnimation
          searchField={searchField}
          onSearchClear={() => searchField.setValue('')}
          onHitBocksClick={() => spacesFilters.setSearchType(SearchType.Near, false)}
        />
      )}
      <Animated.View style={[styles.buttons, motion.buttons]}>
        <GlyphPill
          icon="search"
          active={searchString !== ''}
          onPress={spacesFilters.showSearchBottomSheet}
          style={styles.search}
        />
        <SpotlightViewProvider keyStep="Spaces-4">
          {view => (
            <View ref={view}>
              <AddBrandButton onPress={() => showBrandsListModal({ brandsList })} />
            </View>
          )}
        </SpotlightViewProvider>
        <SpotlightViewProvider keyStep="Spaces-3">
          {view => (
            <FiltersButton
              buttonRef={view}
              hasActiveFilter={hasActiveFilter}
              onPress={() => showSpacesFiltersModal(categoriesList)}
            />
          )}
        </SpotlightViewProvider>
      </Animated.View>
    </View>
  )
})

const { aligned } = Theme

/**
 * Clipping keeps the contents of the switch inside while its width shrinks to nothing. The buttons
 * are positioned absolutely, so they take no width from the search block.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    height: aligned(44),
    paddingHorizontal: Theme.screenWidthPadding,
  },
  switch: { height: aligned(44), justifyContent: 'center', overflow: 'hidden' },
  buttons: {
    position: 'absolute',
    end: Theme.screenWidthPadding,
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space8,
  },
  search: { width: aligned(44) },
})
