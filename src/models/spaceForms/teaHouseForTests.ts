/*
 * Gives tests a form with its fields filled in, so they need not type into each one.
 */
import type { SpaceForm } from './SpaceForm'

/** Fills a form once its catalogue has come. */
export const fillTeaHouse = (form: SpaceForm) => {
  form.avatarField.setValue('data:image/png;base64,iVBORw0KGgo=')
  form.nameField.setValue('Tea House')
  form.aliasField.setValue('@tea.house')
  form.phoneField.setValue('+12025550123')
  form.descriptionField.setValue('Forty kinds\nof tea')
  form.geoAutocompleteCtrl.setPlace({ address: 'Harbour Street 5', latitude: 55.68, longitude: 12.57 })
  // The slice leaves the list itself alone. An empty catalogue chooses nothing, which is why it
  // must have come first.
  for (const category of form.categoriesField.list.slice(0, 3)) form.categoriesField.toggle(category)
  form.workScheduleForm.days.mon.fromField.setValue('0900')
  form.workScheduleForm.days.mon.toField.setValue('2100')
}
