/*
 * Builds the render functions for the brands list and the filters, binding a controller and the
 * data to a component that is drawn later.
 */
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import type { BrandsFilteredList } from '../../models/spaces/BrandsFilteredList'
import type { FiltersForm } from '../../models/spaces/FiltersForm'
import { BrandsListModal } from './filters/BrandsListModal'
import { FiltersModal } from './filters/FiltersModal'

export const spacesModals = {
  // The outer call only captures its arguments; the element is created when the returned function
  // is called.
  brandsListModal:
    (ctrl: ModalController, list: BrandsFilteredList, onConfirm: () => void): RenderModal =>
    () => <BrandsListModal ctrl={ctrl} list={list} onConfirm={onConfirm} />,

  filtersModal:
    (ctrl: ModalController, form: FiltersForm): RenderModal =>
    () => <FiltersModal ctrl={ctrl} form={form} />,
}
