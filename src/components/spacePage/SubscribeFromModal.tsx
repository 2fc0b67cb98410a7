/*
 * Lets the user tick which of the own spaces follow the given one and saves the choice in one go.
 * The ticks are kept in `space.followedByViewer`, not in the sheet, so closing has to decide what
 * becomes of them. `createSubscribeSheet` does that with one flag: saving keeps them for
 * `followOrUnfollowSpace`, any other way of closing clears them. The component itself draws
 * nothing and only readies the sheet behind a reference kept in the model.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { ListLoader } from '../../elements/lists/ListLoader'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import { ButtonsOverList } from '../../elements/modals/ButtonsOverList'
import { SheetHeader } from '../../elements/modals/SheetHeader'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { createSheet } from '../modals/createSheet'
import { useReadySheet } from '../modals/useReadySheet'
import { RepostSelectorItem } from '../spaces/RepostSelectorItem'

/** The sheet in which the user chooses the own spaces that follow this one. `addSpaceToFavorites` opens it. */
export const SubscribeFromModal = ({ space }: { space: Space }) => {
  // The reference belongs to the model and not to this component, so code outside the tree can
  // open the sheet.
  const { bottomSheetRef } = appProvider.application.model.mySpacesList
  useReadySheet(bottomSheetRef, createSubscribeSheet, space)
  return null
}

/** Closed in any other way than by saving, it forgets what was ticked. */
export const createSubscribeSheet = (space: Space) => {
  // Shared by `save` and `onHide`. It stops a second save and tells the closing whether the ticks
  // are still needed.
  let isSaved = false
  const save = () => {
    // A double tap on the button would otherwise send the choice twice.
    if (isSaved) return
    // Has to be set before `dismiss`. If the sheet hid while this was still false, `onHide` would
    // clear the ticks before `followOrUnfollowSpace` could use them.
    isSaved = true
    sheet.dismiss()
    return appProvider.application.followOrUnfollowSpace(space)
  }
  // `save` refers to `sheet` before this line, which works because it runs only on a press, after
  // the assignment.
  const sheet = createSheet(
    () => <SubscribeSheet space={space} onSave={save} onClose={sheet.dismiss} />,
    () => {
      // Without this the flag would stay true after the first save, and the same sheet could
      // neither save again nor forget its ticks.
      isSaved = false
      return { onHide: () => isSaved || space.followedByViewer?.clearExportIds() }
    },
  )
  return sheet
}

interface SubscribeSheetProps {
  space: Space
  onSave: () => unknown
  onClose: () => void
}

const SubscribeSheet = observer(({ space, onSave, onClose }: SubscribeSheetProps) => {
  const { modal, model, getAllMySpaces } = appProvider.application
  // The loader shows only while fewer than two places are known; from two on, loading goes on
  // unseen. A failure puts the retry block under whatever rows there are, and the text for an
  // empty list needs all three: not loading, not failed, no places.
  const { ownerSpacesWithProfile: places, loading, failed } = model.mySpacesList
  // May be missing. Then no box is ticked, and pressing a row does nothing.
  const { followedByViewer } = space
  return (
    <BottomSheetModal
      modalController={modal}
      adjustToContentHeight
      HeaderComponent={<SheetHeader title={strings('favourites.place.choose')} onClose={onClose} />}
      renderer={() => (
        <View style={styles.list}>
          {places.map(place => (
            <RepostSelectorItem
              key={place.id}
              checkBox
              space={place}
              checked={Boolean(followedByViewer?.has(place.id))}
              onSelectSpace={own => followedByViewer?.addFromApi(own)}
            />
          ))}
          {loading && places.length < 2 && <ListLoader />}
          {failed && <RetryBlock onPress={getAllMySpaces} />}
          {!loading && !failed && !places.length && (
            <AppText color={Theme.grayIconColor}>{strings('space.empty')}</AppText>
          )}
        </View>
      )}
      FloatingComponent={
        <ButtonsOverList>
          <ButtonOutlined
            text={strings('common.save')}
            loading={followedByViewer?.isChanging}
            onPress={onSave}
            style={styles.save}
          />
        </ButtonsOverList>
      }
    />
  )
})

const { aligned } = Theme

const styles = StyleSheet.create({
  /** The button never hides the last row. */
  list: {
    gap: Theme.space16,
    paddingTop: Theme.space8,
    paddingBottom: aligned(80),
    paddingHorizontal: Theme.space16,
  },
  save: { flex: 1, height: aligned(36) },
})
