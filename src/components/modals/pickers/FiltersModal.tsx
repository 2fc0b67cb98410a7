/*
 * Shows a filter form in a sheet, with buttons floating over it to reset or apply. A form for
 * spaces may also bring a list of categories with its own search, and then the filters above roll
 * up while that list is scrolled or searched. The scroll handler and the search field feed that
 * one decision, and applying goes through the controller together with this modal's entry.
 */
import { observer } from 'mobx-react-lite'
import { useCallback, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import type { ModalController } from '../../../models/kit/ModalController'
import type { FiltersForm } from '../../../models/spaces/FiltersForm'
import { SpacesFiltersForm } from '../../../models/spaces/SpacesFiltersForm'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { Button } from '../../buttons/Button'
import { ButtonOutlined } from '../../buttons/ButtonOutlined'
import type { ScrollHandler } from '../../lists/ScrollShadowOverlayHoc'
import { BottomSheetModal } from '../BottomSheetModal'
import { useModalEntry } from '../ModalEntryView'
import { SheetHeader } from '../SheetHeader'
import { ButtonsOverList } from './ButtonsOverList'
import { ChooseBrands } from './ChooseBrands'
import { FiltersModalContent } from './FiltersModalContent'
import { HorizontalList } from './HorizontalList'
import { RollingUp } from './RollingUp'
import { SearchField } from './SearchField'

interface FiltersModalProps {
  ctrl: ModalController
  form: FiltersForm
}

/** At least as high as what rolls up. */
const ROOM = Theme.aligned(240)

/** Chooses what a list of spaces or of posts shows. */
export const FiltersModal = observer(({ ctrl, form }: FiltersModalProps) => {
  const entry = useModalEntry()
  // Undefined for other forms, which therefore get no reset button or categories and a sheet as
  // high as its content.
  const spaces = form instanceof SpacesFiltersForm ? form : undefined
  const categories = spaces?.showsCategories ? spaces.list : undefined

  const [isScrolled, setScrolled] = useState(false)
  // With the categories gone no scroll event could bring the filters back down, so the state is
  // reset during rendering. The condition is false on the next pass, which ends the repetition.
  if (isScrolled && !categories) setScrolled(false)
  /** A short list keeps its place: with more room there would be nothing left to scroll back. */
  const onScroll = useCallback<ScrollHandler>(({ nativeEvent }) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent
    // With a room of 240 and a view of 400, a list of 600 is not long: rolled up, the view could
    // reach 640 and nothing would scroll. A list of 700 is.
    const isLong = contentSize.height > layoutMeasurement.height + ROOM
    // Once rolled up, the view is higher and the same 700 may no longer count as long, so
    // wasScrolled holds the state until the list is back at its top.
    setScrolled(wasScrolled => contentOffset.y > 0 && (wasScrolled || isLong))
  }, [])
  /** The keyboard takes the room of what is found. */
  const isSearching = categories?.searchField.focused || categories?.searchField.value

  // With nothing to reset or apply the whole bar is left out. The form's reset and apply are
  // passed as bare functions, so they must work without being called on their object.
  const buttons = (spaces?.canReset || form.canApply) && (
    <ButtonsOverList>
      {spaces?.canReset && (
        <ButtonOutlined text={strings('common.reset')} onPress={spaces.reset} style={styles.button} />
      )}
      {form.canApply && (
        <Button
          withShadow
          text={strings('common.apply')}
          onPress={ctrl.closing(entry, form.apply)}
          style={styles.button}
        />
      )}
    </ButtonsOverList>
  )
  return (
    <BottomSheetModal
      modalController={ctrl}
      closeOnOverlayTap
      adjustToContentHeight={!spaces}
      HeaderComponent={
        <>
          <SheetHeader centered title={strings(form.texts.title)} onClose={() => ctrl.hide()} />
          <RollingUp isUp={isScrolled || Boolean(isSearching)}>
            <FiltersModalContent form={form} />
          </RollingUp>
          {categories && <HorizontalList list={categories} />}
          {categories && <SearchField list={categories} />}
        </>
      }
      list={categories && <ChooseBrands list={categories} onScroll={onScroll} />}
      renderer={() => <View style={styles.buttonsRoom} />}
      FloatingComponent={buttons}
    />
  )
})

const styles = StyleSheet.create({
  buttonsRoom: { height: Theme.aligned(90) },
  button: { flex: 1 },
})
