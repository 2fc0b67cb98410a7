/*
 * Renders the image at the given address, or a box with an icon when the address is missing or
 * empty. Both branches get the caller's `style`, so the size is the same either way.
 */
import { observer } from 'mobx-react-lite'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { FastImageWithIndicator } from '../../elements/FastImageWithIndicator'
import { Icon } from '../../elements/Icon'
import { Theme } from '../../utils/theme'

interface AdvertisingPictureProps {
  address?: string
  style: StyleProp<ViewStyle>
}

/** The cover of an advertisement, or what stands in for it. */
export const AdvertisingPicture = observer(({ address, style }: AdvertisingPictureProps) =>
  address ? (
    <FastImageWithIndicator source={{ uri: address }} style={style} />
  ) : (
    <View style={[style, styles.none]}>
      <Icon name="promote" size={Theme.fontSize18} color={Theme.blueH500Color} />
    </View>
  ),
)

/**
 * Applied after the caller's `style`, so this alignment and background win.
 */
const styles = StyleSheet.create({
  none: { alignItems: 'center', justifyContent: 'center', backgroundColor: Theme.bg2GrayColor },
})
