/*
 * Lets the user set the space's address by typing it, by asking for the current position or by
 * moving the map. All three ways go through one controller, whose state decides what is visible:
 * the suggestions replace the position button, and the map appears once a location is defined.
 * Gaining focus starts a search again, and so does the application's repeat of missed reads.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { FormFieldBlock } from '../../elements/forms/FormFieldBlock'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { GeoAutocompleteController } from '../../models/spaceForms/GeoAutocompleteController'
import { SpaceCreateOrEditSteps, type SpaceForm } from '../../models/spaceForms/SpaceForm'
import { keepsFocus } from '../../platform/keyboard'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { LocationMap } from './LocationMap'

/** Where the space is: by its address, on the map, or where the user stands. */
export const SpaceLocationSelector = observer(({ form }: { form: SpaceForm }) => {
  const ctrl = form.geoAutocompleteCtrl
  const { focused } = ctrl.field
  // What onRepeat returns becomes the effect's cleanup, so the subscription ends with this
  // component or its controller.
  useEffect(() => appProvider.application.missedReads.onRepeat(ctrl.searchAgain), [ctrl])
  // What was begun earlier has no addresses to choose from yet.
  useEffect(() => {
    // The effect also runs when focus is lost, and this check keeps that from starting a search.
    if (focused) ctrl.searchAgain()
  }, [ctrl, focused])
  // Leaving the location step unmounts the map, and its cleanup then locks it again.
  const showsMap = form.currentStep === SpaceCreateOrEditSteps.Location && ctrl.location.defined
  /** The addresses take the place of what stands below. */
  const isChoosing = ctrl.isDone && focused && !(ctrl.isUnknown && ctrl.field.isDirty)
  // With a finished search and a focused field the list is open, but an unknown address in a field
  // already marked dirty closes it and brings the position button back. Scrolling is off while the
  // map shows, so that a drag moves the map and not the column. Handled taps persist, so a
  // suggestion can be pressed while the keyboard is up.
  return (
    <ScrollView
      alwaysBounceVertical={false}
      scrollEnabled={!showsMap}
      keyboardShouldPersistTaps="handled"
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.column}
    >
      <View style={styles.input}>
        <FormFieldBlock
          required
          field={ctrl.field}
          label={strings('space.address')}
          placeholder={strings('space.address.add')}
          renderIconBlock={() => <AtTheEnd ctrl={ctrl} />}
          inputStyle={styles.withIcon}
        />
        {isChoosing && <GeoAutocompleteBlock ctrl={ctrl} />}
      </View>
      {!isChoosing && (
        <ButtonOutlined
          icon="location"
          text={strings('space.address.use_my')}
          onPress={ctrl.getCurrentLocationAddress}
        />
      )}
      {showsMap && <LocationMap ctrl={ctrl} />}
    </ScrollView>
  )
})

const AtTheEnd = observer(({ ctrl }: { ctrl: GeoAutocompleteController }) => {
  // Busy is checked first, so the spinner takes the place of the clear button even when an address
  // is present.
  if (ctrl.isBusy) return <Spinner style={styles.icon} />
  if (!ctrl.address) return null
  return (
    <Touchable aria-label={iconLabel('close')} onPress={() => ctrl.setAddress('')} style={styles.icon}>
      <Icon name="close" size={Theme.fontSize14} color={Theme.grayIconColor} />
    </Touchable>
  )
})

/** The addresses that begin like the typed one, hanging from its input. */
const GeoAutocompleteBlock = observer(({ ctrl }: { ctrl: GeoAutocompleteController }) => (
  <View {...keepsFocus} style={[styles.panel, ctrl.field.isDirty && styles.belowError]}>
    {ctrl.isUnknown && (
      <AppText role="alert" color={Theme.errorTextColor} style={styles.suggestion}>
        {strings('space_create.rows.about_space.location.empty')}
      </AppText>
    )}
    {ctrl.predictions.map(address => (
      <Touchable key={address} onPress={() => ctrl.choose(address)}>
        <AppText size={16} lineHeight={22} style={styles.suggestion}>
          {address}
        </AppText>
      </Touchable>
    ))}
  </View>
))

const { aligned } = Theme

/**
 * The panel is pulled up by the input's corner radius and padded by the same amount, so it fills
 * the gap behind the rounded corners while its content starts at the input's lower edge. Its
 * zIndex of -1 puts it behind the input. With an error shown in between, belowError undoes this:
 * the panel stands apart, with a top border and four round corners. The zIndex on input lifts the
 * whole block above its siblings.
 */
const styles = StyleSheet.create({
  column: {
    flexGrow: 1,
    paddingTop: Theme.space20,
    paddingHorizontal: Theme.screenWidthPadding,
    gap: Theme.space20,
  },
  input: { zIndex: 1 },
  withIcon: { paddingEnd: aligned(44) },
  icon: { width: aligned(34), height: aligned(34), alignItems: 'center', justifyContent: 'center' },
  panel: {
    marginTop: -Theme.inputBorderRadius,
    paddingTop: Theme.inputBorderRadius,
    borderWidth: 1,
    borderTopWidth: 0,
    borderColor: Theme.tintColor,
    borderBottomStartRadius: Theme.inputBorderRadius,
    borderBottomEndRadius: Theme.inputBorderRadius,
    backgroundColor: Theme.bgColor,
    zIndex: -1,
  },
  belowError: {
    marginTop: Theme.space8,
    paddingTop: 0,
    borderTopWidth: 1,
    borderRadius: Theme.inputBorderRadius,
  },
  suggestion: { paddingVertical: aligned(11), paddingHorizontal: Theme.space16 },
})
