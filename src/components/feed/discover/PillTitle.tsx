import type { Ref } from 'react'
import { type HostInstance, StyleSheet } from 'react-native'
import { AppText } from '../../../elements/AppText'
import { Icon } from '../../../elements/Icon'
import { Touchable } from '../../../elements/Touchable'
import { Theme } from '../../../utils/theme'

interface PillTitleProps {
  text: string
  /** Shows all that stands below. */
  onPress: () => unknown
  ref?: Ref<HostInstance>
}

/** Names a row of cards, and leads to all of them. */
export const PillTitle = ({ text, onPress, ref }: PillTitleProps) => (
  <Touchable ref={ref} onPress={onPress} style={styles.pill}>
    <AppText size={13} lineHeight={16} color={Theme.bgColor}>
      {text}
    </AppText>
    <Icon name="next" size={aligned(10)} color={Theme.bgColor} />
  </Touchable>
)

const { aligned } = Theme

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: Theme.space8,
    height: aligned(32),
    marginHorizontal: aligned(15),
    paddingHorizontal: Theme.space12,
    borderRadius: aligned(16),
    backgroundColor: Theme.tintColor,
    // Its touch area reaches over the cards' edge.
    zIndex: 1,
  },
})
