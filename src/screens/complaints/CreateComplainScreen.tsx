/*
 * Asks for one reason and sends the form. The form from the route holds the texts, the chosen type
 * and the state of sending; the screen reads them and calls `select` and `send`. Each entry of
 * `complaintReasons` becomes one radio row, from its type as the value and its text key as the
 * label.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { ComplaintType } from '../../api/ServerTypes'
import { complaintReasons } from '../../components/complaints/complaintReasons'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { CheckBox } from '../../elements/CheckBox'
import { useWayOut } from '../../elements/forms/useWayOut'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { ScrollListWithShadow } from '../../elements/lists/ScrollListWithShadow'
import { Screen } from '../../elements/Screen'
import { useSnackAboveFoot } from '../../elements/snackPlace'
import { Touchable } from '../../elements/Touchable'
import type { ComplaintForm } from '../../models/complaints/ComplaintForm'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface Props {
  route: { params: { form: ComplaintForm } }
}

/** Asks for the reason of a complaint, or of blocking something. */
export const CreateComplainScreen = observer(({ route }: Props) => {
  const { form } = route.params
  // The hook gets the form and returns what the back button calls, so the way out depends on the
  // form and is not a plain step back.
  const leave = useWayOut(form)
  // A real inset replaces the fixed padding of the foot and is not added to it: 34 gives 34, and 0
  // gives `Theme.space16`.
  const { bottom } = useSafeAreaInsets()
  // Has to sit on the outer view of the foot, as the measured height then includes the button and
  // the padding around it.
  const onFootLayout = useSnackAboveFoot()
  // `select` and `send` are called without the form in front of them, so they must be bound to it.
  // Reading the other fields here, during the render, is what lets the observer redraw when they
  // change.
  const { texts, selectedType, select, sending, isFinished, send } = form
  // Rows stand in the order of the entries. `Object.entries` gives its keys as plain strings,
  // hence the cast, which holds as long as the keys of `complaintReasons` are complaint types. The
  // row and its check box compare with the same `selectedType`, so at most one row is checked, and
  // none before a choice.
  return (
    <Screen>
      <ScreenHeader centered title={form.title} left={{ icon: 'back', onPress: leave }} />
      <AppText size={16} lineHeight={22} color={Theme.textDarkBlueH900} style={styles.description}>
        {strings(texts.description)}
      </AppText>
      <ScrollListWithShadow listType="ScrollView" scrollViewProps={{ showsVerticalScrollIndicator: false }}>
        <View role="radiogroup" aria-label={strings(texts.description)}>
          {Object.entries(complaintReasons).map(([type, text]) => (
            <Touchable
              key={type}
              role="radio"
              aria-checked={type === selectedType}
              onPress={() => select(type as ComplaintType)}
              style={styles.reason}
            >
              <CheckBox checked={type === selectedType} />
              <AppText size={16} lineHeight={20} style={styles.text}>
                {strings(text)}
              </AppText>
            </Touchable>
          ))}
        </View>
      </ScrollListWithShadow>
      <View onLayout={onFootLayout} style={[styles.foot, { paddingBottom: bottom || Theme.space16 }]}>
        <Button
          withShadow
          text={strings(texts.button)}
          loading={sending}
          disabled={isFinished}
          onPress={send}
        />
      </View>
    </Screen>
  )
})

/**
 * The rows have a minimum height and not a fixed one, so a reason that wraps can make its row
 * taller.
 */
const styles = StyleSheet.create({
  description: { paddingHorizontal: Theme.screenWidthPadding, paddingVertical: Theme.space12 },
  reason: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Theme.aligned(48),
    gap: Theme.space14,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  text: { flex: 1 },
  foot: { paddingTop: Theme.space12, paddingHorizontal: Theme.screenWidthPadding },
})
