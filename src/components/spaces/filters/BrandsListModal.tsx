/*
 * Shows a bottom sheet for picking brands, with the ticked ones and a search field in its header,
 * the rows below and one floating action over them. Ticks and search text live in the list that is
 * passed in, and header and rows both read it, so this component keeps no copy to synchronise. The
 * list's hasChanges decides whether the action applies the choice or offers to create a brand.
 */
import { observer } from 'mobx-react-lite'
import { useCallback, useRef } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { AnimatedWidthButton, type CollapsibleButton } from '../../../elements/buttons/AnimatedWidthButton'
import { Button } from '../../../elements/buttons/Button'
import { SearchRow } from '../../../elements/forms/SearchRow'
import type { ScrollHandler } from '../../../elements/lists/ScrollShadowOverlayHoc'
import { BottomSheetModal } from '../../../elements/modals/BottomSheetModal'
import { ButtonsOverList } from '../../../elements/modals/ButtonsOverList'
import { useModalEntry } from '../../../elements/modals/ModalEntryView'
import { SheetHeader } from '../../../elements/modals/SheetHeader'
import type { ModalController } from '../../../models/kit/ModalController'
import type { BrandsFilteredList } from '../../../models/spaces/BrandsFilteredList'
import { strings } from '../../../translations'
import { ChooseBrands } from './ChooseBrands'
import { HorizontalList } from './HorizontalList'

interface BrandsListModalProps {
  ctrl: ModalController
  list: BrandsFilteredList
  onConfirm: () => void
}

/** Ticks the brands whose spaces the user wants to see. */
export const BrandsListModal = observer(({ ctrl, list, onConfirm }: BrandsListModalProps) => {
  const entry = useModalEntry()
  const createButton = useRef<CollapsibleButton>(null)
  // The ref is read when the event comes, not when the callback is made. The empty dependency list
  // is therefore enough, and the handler stays the same while the create button comes and goes
  // with hasChanges.
  const onScroll = useCallback<ScrollHandler>(
    event => AnimatedWidthButton.processOnScrollForCollapse(createButton.current, event),
    [],
  )
  // With box-none the wrapper takes no touches itself, so rows beside the create button can still
  // be tapped.
  const action = list.hasChanges ? (
    <ButtonsOverList>
      <Button withShadow text={strings('common.apply')} onPress={ctrl.closing(entry, onConfirm)} />
    </ButtonsOverList>
  ) : (
    <View pointerEvents="box-none" style={styles.create}>
      <AnimatedWidthButton
        ref={createButton}
        text={strings('brand.create')}
        onPress={appProvider.application.offerBrand}
      />
    </View>
  )
  // During loading the floating slot receives false, so neither button shows over the loader.
  return (
    <BottomSheetModal
      modalController={ctrl}
      closeOnOverlayTap
      HeaderComponent={
        <>
          <SheetHeader title={strings('common.brands')} onClose={() => ctrl.hide()} />
          <HorizontalList list={list} />
          <SearchRow searchField={list.searchField} />
        </>
      }
      list={<ChooseBrands list={list} onScroll={onScroll} />}
      FloatingComponent={!list.loading && action}
    />
  )
})

const styles = StyleSheet.create({ create: { alignItems: 'flex-end' } })
