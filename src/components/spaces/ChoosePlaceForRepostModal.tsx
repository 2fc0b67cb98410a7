/*
 * Draws a bottom sheet with the places in whose name the user may publish: the user's own profile,
 * the spaces they own and those they administer. The places come from the shared model, so the
 * sheet fills by itself as they arrive. A tap marks a place and runs the caller's action, and the
 * mark turns into a busy sign until that action settles. The sheet does not close itself after a
 * choice. That is left to the caller, who holds the same controller.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { SpaceMembershipRole } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { ListLoader } from '../../elements/lists/ListLoader'
import { RetryBlock } from '../../elements/lists/RetryBlock'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import { SheetHeader } from '../../elements/modals/SheetHeader'
import type { ModalController } from '../../models/kit/ModalController'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { RepostSelectorItem } from './RepostSelectorItem'

interface ChoosePlaceForRepostModalProps {
  ctrl: ModalController
  title: string
  centered?: boolean
  defaultId?: string
  /** For as long as what it returns takes, the place shows that, and no other can be chosen. */
  onSelectSpace(space: Space): unknown
}

/** Lets the user choose in whose name something is published. It stays open until the choice closes it. */
export const ChoosePlaceForRepostModal = observer((props: ChoosePlaceForRepostModalProps) => {
  const { ctrl, title, centered, defaultId = '', onSelectSpace } = props
  // `defaultId` counts at the first render and not afterwards. Later the mark follows the user's
  // taps.
  const [selectedId, select] = useState(defaultId)
  const [sending, setSending] = useState(false)
  // An inset of 0 is falsy, so a device without a bottom inset still gets the normal padding.
  const paddingBottom = useSafeAreaInsets().bottom || Theme.space16
  const { getAllMySpaces, model } = appProvider.application
  const { profile, mySpacesList } = model
  const { list, loading, failed } = mySpacesList
  // All of them, whatever was last searched among them on another screen.
  const withRole = (role: SpaceMembershipRole) => list.filter(({ membership }) => membership.role === role)
  // Plain members appear in neither list, since belonging to a space does not put it on offer
  // here.
  const [owned, administered] = [withRole(SpaceMembershipRole.Owner), withRole(SpaceMembershipRole.Admin)]
  // The profile comes from its own model and not from the list, and just when it is self-employed.
  // Groups without places are dropped, so no heading stands alone and an empty array means there
  // is nothing to choose.
  const sections = [
    { title: 'common.profile', places: profile.space?.isSelfEmployed ? [profile.space] : [] },
    { title: 'common.owner', places: owned },
    { title: 'common.admin.one', places: administered },
  ].filter(({ places }) => places.length > 0)
  const choose = async (space: Space) => {
    // While one choice is under way, taps on other places are ignored, so the mark stays with the
    // place being used.
    if (sending) return
    select(space.id)
    setSending(true)
    // Awaiting also accepts a plain value, so the caller's function need not be asynchronous.
    await onSelectSpace(space)
    setSending(false)
  }
  // The loader shows while neither owned nor administered spaces are there, even if the profile is
  // already listed above it. The retry block can stand below places that are known. The text for
  // an empty list waits until loading has ended without failure.
  return (
    <BottomSheetModal
      modalController={ctrl}
      adjustToContentHeight
      closeOnOverlayTap
      HeaderComponent={<SheetHeader title={title} centered={centered} onClose={() => ctrl.hide()} />}
      renderer={() => (
        <View role="radiogroup" aria-label={title} style={[styles.body, { paddingBottom }]}>
          {sections.map(section => (
            <View key={section.title} style={styles.section}>
              <AppText weight="600" color={Theme.grayIconColor}>
                {strings(section.title)}
              </AppText>
              {section.places.map(space => (
                <RepostSelectorItem
                  key={`space${space.id}`}
                  space={space}
                  checked={space.id === selectedId}
                  busy={sending && space.id === selectedId}
                  onSelectSpace={choose}
                />
              ))}
            </View>
          ))}
          {loading && !owned.length && !administered.length && <ListLoader />}
          {failed && <RetryBlock onPress={getAllMySpaces} />}
          {!loading && !failed && !sections.length && (
            <AppText color={Theme.grayIconColor}>{strings('space.empty')}</AppText>
          )}
        </View>
      )}
    />
  )
})

const styles = StyleSheet.create({
  body: { gap: Theme.space16, paddingTop: Theme.space8, paddingHorizontal: Theme.space16 },
  section: { gap: Theme.space8 },
})
