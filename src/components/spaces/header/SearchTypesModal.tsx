/*
 * Prepares a bottom sheet that asks whether to search everywhere or nearby. The mounted component
 * draws nothing; it passes the ref held by the model's spacesFilters and a factory to a hook, and
 * the filters present the sheet through that ref. A choice goes back into the same spacesFilters,
 * which also closes the sheet, while the close icon leaves the search type as it was.
 */
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { AppText } from '../../../elements/AppText'
import { ButtonOutlined } from '../../../elements/buttons/ButtonOutlined'
import { Icon } from '../../../elements/Icon'
import { BottomSheetModal } from '../../../elements/modals/BottomSheetModal'
import { SearchType } from '../../../models/enumerations'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { createSheet } from '../../modals/createSheet'
import { useReadySheet } from '../../modals/useReadySheet'

/** Keeps ready what asks where to search. The filters present it. */
export const SearchTypesModal = () => {
  const { searchTypeRef } = appProvider.application.model.spacesFilters
  useReadySheet(searchTypeRef, createSearchTypesSheet, undefined)
  return null
}

/**
 * Defined at module level, so the hook receives the same factory on each render.
 */
const createSearchTypesSheet = () => createSheet(() => <SearchTypes />)

const SearchTypes = () => {
  const { model, modal } = appProvider.application
  // Both are taken off the object and called bare, so they must not depend on being called as
  // methods.
  const { setSearchType, closeSearchBottomSheet } = model.spacesFilters
  // Returns a handler, so calling choose while rendering changes nothing until the button is
  // pressed.
  const choose = (type: SearchType) => () => {
    // The type is stored before the sheet closes, so whatever follows the closing finds the new
    // choice.
    setSearchType(type)
    closeSearchBottomSheet()
  }
  return (
    <BottomSheetModal
      modalController={modal}
      label={strings('common.search')}
      adjustToContentHeight
      overlayStyle={styles.backdrop}
      style={styles.sheet}
      HeaderComponent={
        <View style={styles.header}>
          <AppText role="heading" allowFontScaling={false} size={18} weight="600">
            {strings('common.search')}
          </AppText>
          <Icon
            name="close"
            size={aligned(16)}
            color={Theme.grayIconColor}
            onPress={closeSearchBottomSheet}
          />
        </View>
      }
      renderer={() => (
        <View style={styles.choices}>
          <ButtonOutlined text={strings('common.everywhere')} onPress={choose(SearchType.Everywhere)} />
          <ButtonOutlined text={strings('common.location')} onPress={choose(SearchType.Near)} />
        </View>
      )}
    />
  )
}

const { aligned } = Theme

/**
 * The minimum height is a share of the screen: at a height of 800 the sheet is at least 208 high.
 * It is worked out once, when the module loads.
 */
const styles = StyleSheet.create({
  backdrop: { backgroundColor: Theme.backdropColor },
  sheet: {
    minHeight: 0.26 * Theme.screenHeight,
    borderTopStartRadius: aligned(15),
    borderTopEndRadius: aligned(15),
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    padding: Theme.space16,
  },
  choices: { gap: Theme.space12, paddingHorizontal: Theme.space16, paddingBottom: Theme.space16 },
})
