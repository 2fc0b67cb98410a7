/*
 * Draws one row of a chooser of spaces, with picture, name, profession or type and a radio button.
 * The row keeps no choice of its own: a press goes out through onSelectSpace, and the mark changes
 * when the parent passes a new checked.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { RadioButton } from '../../elements/RadioButton'
import { Spinner } from '../../elements/Spinner'
import { Touchable } from '../../elements/Touchable'
import type { Space } from '../../models/spaces/Space'
import { Theme } from '../../utils/theme'
import { SpaceAvatar } from './SpaceAvatar'

interface RepostSelectorItemProps {
  space: Space
  checked: boolean
  onSelectSpace(space: Space): unknown
  /** What was chosen is on its way. */
  busy?: boolean
  /** Several can be chosen. */
  checkBox?: boolean
}

/** One of the user's own places. */
export const RepostSelectorItem = observer(
  ({ space, checked, onSelectSpace, busy, checkBox }: RepostSelectorItemProps) => {
    // Shared by the row and the radio button, so a press on either does the same. The row is kept
    // out of accessibility and focus, which leaves the labelled button as the control to reach.
    const select = () => onSelectSpace(space)
    // A banned space gets no row, even if it is checked.
    if (space.isBanned) return null
    return (
      <Touchable accessible={false} role="none" focusable={false} onPress={select} style={styles.row}>
        <SpaceAvatar space={space} size="medium" />
        <View style={styles.texts}>
          <AppText numberOfLines={1} size={16} weight="600">
            {space.name}
          </AppText>
          <AppText numberOfLines={1} color={Theme.darkGrayIconColor}>
            {space.professionOrType}
          </AppText>
        </View>
        {busy && <Spinner />}
        <RadioButton
          type={checkBox ? 'withPlusIcon' : 'regular'}
          checked={checked}
          onPress={select}
          label={space.name}
        />
      </Touchable>
    )
  },
)

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: Theme.space12 },
  texts: { flex: 1 },
})
