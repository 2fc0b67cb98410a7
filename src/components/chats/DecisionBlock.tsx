/*
 * Draws the buttons with which a join request is decided, and above them an explaining text if
 * there is one. Which buttons appear comes from the controller's view, and a press hands the
 * chosen decision back to the application together with that controller.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Button } from '../../elements/buttons/Button'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import type { SpaceJoinController } from '../../models/chats/SpaceJoinController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** What whoever decides can do with the request. */
export const DecisionBlock = observer(({ ctrl }: { ctrl: SpaceJoinController }) => {
  const { isDeciding, view } = ctrl
  const { decisionText, decisions } = view
  // With nothing to decide the whole block goes, its border and explaining text included.
  if (!decisions.length) return null
  return (
    <View style={styles.block}>
      {decisionText && (
        <AppText size={13} lineHeight={18} color={Theme.darkGreyColor} style={styles.text}>
          {strings(decisionText)}
        </AppText>
      )}
      <View style={styles.buttons}>
        {decisions.map(({ text, decision }, at) => {
          // The last decision is the filled button and those before it are outlined: of three, the
          // places 0 and 1 are outlined and 2 is filled, while a single one is filled. The order
          // in the view therefore sets the emphasis.
          const Shape = at === decisions.length - 1 ? Button : ButtonOutlined
          // The decision serves as the key, so it may stand in the list just once. All buttons are
          // disabled together while one decision is under way.
          return (
            <Shape
              key={decision}
              text={strings(text)}
              disabled={isDeciding}
              onPress={() => appProvider.application.decideRequest(ctrl, decision)}
              style={styles.button}
            />
          )
        })}
      </View>
    </View>
  )
})

const styles = StyleSheet.create({
  block: {
    gap: Theme.space12,
    paddingVertical: Theme.space12,
    paddingHorizontal: Theme.screenWidthPadding,
    borderTopWidth: 1,
    borderTopColor: Theme.borderGreyColor,
  },
  text: { textAlign: 'center' },
  buttons: { flexDirection: 'row', gap: Theme.space12 },
  button: { flex: 1, width: undefined },
})
