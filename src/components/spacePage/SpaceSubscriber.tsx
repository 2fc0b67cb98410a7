/*
 * Draws a space as a pressable row with its avatar, its name and up to two lines that tell what it
 * is. The data comes from the space inside the subscriber item, except for the categories, which
 * lie on the item itself. What a press does is up to the caller.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { AppText } from '../../elements/AppText'
import { AvatarBlock } from '../../elements/avatars/AvatarBlock'
import { Touchable } from '../../elements/Touchable'
import type { SpaceSubscriber as Subscriber } from '../../models/spacePage/SpaceSubscriber'
import { ShadowType, withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'

interface SpaceSubscriberProps {
  item: Subscriber
  onPress: () => unknown
  /** It is the one that the user was told of. */
  highlighted?: boolean
}

/** A space that follows another one, or is followed by it. */
export const SpaceSubscriber = observer((props: SpaceSubscriberProps) => {
  const { item, onPress, highlighted } = props
  // Read while the observer renders, so a later change of these fields in the store redraws the
  // row. The type decides the shape of the avatar: squared for a community, not for the others.
  const { name, avatar, type, isBanned, profession } = item.space
  return (
    <Touchable onPress={onPress} style={[styles.row, highlighted && styles.highlighted]}>
      <AvatarBlock image={avatar} size="medium" squared={type === SpaceType.Community} isBlocked={isBanned} />
      <View style={styles.texts}>
        <AppText numberOfLines={1} size={16} weight="600" lineHeight={22}>
          {name}
        </AppText>
        {[...new Set([profession, item.categories?.[0]?.name])].filter(Boolean).map(text => (
          <AppText
            key={text}
            numberOfLines={1}
            size={13}
            weight="500"
            lineHeight={18}
            color={Theme.darkGrayIconColor}
          >
            {text}
          </AppText>
        ))}
      </View>
    </Touchable>
  )
})

/**
 * The height is a minimum because the number of lines varies. At unscaled sizes, a name and one
 * line need 22 + 18 + 12 of padding = 52 and fit into 56; with two lines it is 70 and the row
 * grows.
 */
const styles = StyleSheet.create({
  row: {
    minHeight: Theme.aligned(56),
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    paddingVertical: Theme.aligned(6),
    paddingHorizontal: Theme.screenWidthPadding,
  },
  highlighted: withShadow({ backgroundColor: Theme.bgColor }, { shadowType: ShadowType.BottomOnly }),
  texts: { flex: 1 },
})
