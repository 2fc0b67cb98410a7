import { StyleSheet } from 'react-native'
import { keepsFocus } from '../../platform/keyboard'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { AppText } from '../AppText'
import { Touchable } from '../Touchable'

/** Ends a search. */
export const CancelHintBlock = ({ onPress }: { onPress: () => void }) => (
  <Touchable {...keepsFocus} hitSlop={hitSlop} onPress={onPress} style={styles.block}>
    <AppText weight="500" color={Theme.blueH800Color}>
      {strings('common.cancel')}
    </AppText>
  </Touchable>
)

/** Leaves the other half of the gap to the control at the end of the input. */
const hitSlop = { ...Theme.smallElementsHitSlop, left: Theme.screenWidthPadding / 2 }

const styles = StyleSheet.create({
  block: { justifyContent: 'center', marginStart: Theme.screenWidthPadding },
})
