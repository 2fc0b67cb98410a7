/*
 * Lists the viewers of an advertisement in a bottom sheet that fits its content. The rows and the
 * loading and failed states live in `viewers`, which the sheet just reads; another try is asked
 * for through `onRetry`. Pressing a viewer closes the sheet and goes to that viewer's space.
 */
import { observer } from 'mobx-react-lite'
import { FlatList, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { ListLoader } from '../../elements/lists/ListLoader'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import { SheetHeader } from '../../elements/modals/SheetHeader'
import { Touchable } from '../../elements/Touchable'
import type { AdvertisingViewer, AdvertisingViewers } from '../../models/advertising/AdvertisingViewer'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface AdvertisingViewsModalProps {
  ctrl: ModalController
  viewers: AdvertisingViewers
  onRetry: () => void
}

/** Who has seen an advertisement. */
export const AdvertisingViewsModal = observer(({ ctrl, viewers, onRetry }: AdvertisingViewsModalProps) => {
  // `||` and not `??`: a device without a bottom inset reports 0, and the list still needs room
  // below its last row.
  const paddingBottom = useSafeAreaInsets().bottom || Theme.space16
  // `spaceId` becomes `id` here because a viewer's own `id` is something else, the key of its row.
  // The name and avatar already at hand go along with it.
  const open = ({ spaceId: id, name, avatar }: AdvertisingViewer) => {
    // Hidden before navigating, so that the sheet is not left over the new screen.
    ctrl.hide()
    appProvider.application.navigateToGlimpsedSpace({ id, name, avatar, type: SpaceType.SelfEmployed })
  }
  // What an empty list shows is chosen in order: a failure first, then loading, and nothing when
  // neither holds. Once there are rows, neither the retry block nor the loader appears.
  return (
    <BottomSheetModal
      modalController={ctrl}
      adjustToContentHeight
      closeOnOverlayTap
      HeaderComponent={<SheetHeader centered title={strings('common.views')} onClose={() => ctrl.hide()} />}
      list={
        <FlatList
          data={viewers.list}
          keyExtractor={({ id }) => id}
          renderItem={({ item }) => <Viewer viewer={item} onPress={() => open(item)} />}
          ListEmptyComponent={
            viewers.failed ? <RetryBlock onPress={onRetry} /> : viewers.loading ? <ListLoader /> : undefined
          }
          contentContainerStyle={{ paddingBottom }}
          style={styles.list}
        />
      }
    />
  )
})

/**
 * A viewer without `spaceId` has nowhere to lead, so the row takes no presses. An empty profession
 * leaves its line out instead of keeping a blank one.
 */
const Viewer = observer(({ viewer, onPress }: { viewer: AdvertisingViewer; onPress: () => unknown }) => (
  <Touchable disabled={!viewer.spaceId} onPress={onPress} style={styles.row}>
    <AvatarBlock image={viewer.avatar} size="medium" />
    <View style={styles.texts}>
      <AppText numberOfLines={1} size={16} lineHeight={20} weight="600">
        {viewer.name}
      </AppText>
      {viewer.profession !== '' && (
        <AppText numberOfLines={1} size={13} lineHeight={18} color={Theme.darkGrayIconColor}>
          {viewer.profession}
        </AppText>
      )}
    </View>
  </Touchable>
))

/**
 * `flexGrow: 0` lets a short list keep its own height, which suits a sheet that adjusts to its
 * content; `flexShrink: 1` lets a long one give way and scroll.
 */
const styles = StyleSheet.create({
  list: { flexGrow: 0, flexShrink: 1 },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    paddingVertical: Theme.space8,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  texts: { flex: 1 },
})
