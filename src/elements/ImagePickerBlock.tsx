/*
 * Draws a footer row with two buttons. One calls `onChooseMedia` directly, the other opens a guide
 * through `showMediaInfoModal`, which is handed the same callback. The row reads the keyboard
 * state and the safe area from the application's model, and as an observer it renders again when
 * observable values among them change.
 */
import { observer } from 'mobx-react-lite'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { appProvider } from '../core/appProvider'
import type { MediaGuideItem } from '../models/kit/MediaGuide'
import { strings } from '../translations'
import { Theme } from '../utils/theme'
import { AppText } from './AppText'
import { Icon } from './Icon'
import { iconLabel } from './iconLabel'
import { Touchable } from './Touchable'

const { aligned } = Theme

const FOOTER_HEIGHT = aligned(54)

interface ImagePickerBlockProps {
  onChooseMedia: () => unknown
  /** What the guide says in place of its usual texts. */
  customModalItems?: MediaGuideItem[]
  disabled?: boolean
  style?: StyleProp<ViewStyle>
}

/** The foot of a form that takes photos and videos. */
export const ImagePickerBlock = observer((props: ImagePickerBlockProps) => {
  const { onChooseMedia, customModalItems, disabled, style } = props
  const { model, showMediaInfoModal } = appProvider.application
  // `appCtrl` may be absent. The keyboard then counts as hidden and the margin stays undefined.
  const { keyboardVisible = false, safeAreaInsets } = model.appCtrl ?? {}
  // The bottom inset keeps the row clear of the screen's edge. With the keyboard up there is no
  // such edge below the row, and the inset would leave a gap.
  const marginBottom = keyboardVisible ? 0 : safeAreaInsets?.bottom
  // `style` stands last, so a caller can override the height, the margin and the dimming.
  return (
    <View style={[styles.row, { marginBottom }, disabled && styles.disabled, style]}>
      <Touchable disabled={disabled} onPress={onChooseMedia} style={styles.button}>
        <Icon name="image" size={aligned(22)} color={Theme.blueGrayIconColor} />
        <AppText style={styles.text}>{strings('gallery.photo.video')}</AppText>
      </Touchable>
      <Touchable
        aria-label={iconLabel('infoRound')}
        onPress={() => showMediaInfoModal(onChooseMedia, customModalItems)}
        style={styles.info}
      >
        <Icon name="infoRound" size={aligned(20)} color={Theme.blueGrayIconColor} />
      </Touchable>
    </View>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    height: FOOTER_HEIGHT,
    zIndex: 1,
    paddingStart: Theme.screenWidthPadding,
    borderTopWidth: aligned(1),
    borderTopColor: Theme.bgColorLightGray,
    backgroundColor: Theme.bgColor,
  },
  disabled: { opacity: 0.6 },
  button: { flexDirection: 'row', alignItems: 'center' },
  text: { marginStart: aligned(9) },
  info: { width: aligned(44), alignItems: 'center', justifyContent: 'center' },
})
