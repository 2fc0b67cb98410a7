/*
 * Draws one modal as a sheet from the bottom of the screen, with a header, a scrolling middle and
 * a floating part stacked inside it. It takes its entry from the context that ModalEntryView
 * fills, so it has to be rendered inside a modal. A tap on the backdrop and the sheet's own
 * onClose end in the same close function, which asks the controller to hide the modal.
 */
import BottomSheet, { BottomSheetView, useBottomSheetTimingConfigs } from '@gorhom/bottom-sheet'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useEffect } from 'react'
import {
  Pressable,
  ScrollView,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  type ViewStyle,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { ModalController } from '../../models/kit/ModalController'
import { onBackPress } from '../../platform/backButton'
import { Theme, withOpacity } from '../../utils/theme'
import { useModalEntry } from './ModalEntryView'

export interface BottomSheetModalProps {
  modalController: ModalController
  renderer?: () => ReactNode
  style?: StyleProp<ViewStyle>
  adjustToContentHeight?: boolean
  closeOnOverlayTap?: boolean
  overlayStyle?: StyleProp<ViewStyle>
  HeaderComponent?: ReactNode
  FloatingComponent?: ReactNode
  /**
   * Spread after the defaults, so a bounces or scrollEventThrottle given here replaces the sheet's
   * own.
   */
  scrollViewProps?: ScrollViewProps
  onBackButtonPress?: () => boolean
}

export const BottomSheetModal = observer((props: BottomSheetModalProps) => {
  const { modalController, onBackButtonPress } = props
  const entry = useModalEntry()
  const insets = useSafeAreaInsets()
  const animation = useBottomSheetTimingConfigs({ duration: 220 })
  const close = () => {
    // hide() gets no id here, so the check ties the call to this entry: a second close, arriving
    // after the modal has gone, does nothing instead of hiding another one.
    if (modalController.isShown(entry)) modalController.hide()
  }
  // What onBackPress returns becomes the cleanup of the effect. Callers should keep the handler's
  // identity stable, since a new function on every render registers it anew.
  useEffect(() => onBackButtonPress && onBackPress(onBackButtonPress), [onBackButtonPress])
  return (
    <BottomSheet
      enableDynamicSizing={props.adjustToContentHeight}
      snapPoints={props.adjustToContentHeight ? undefined : ['100%']}
      topInset={insets.top + Theme.space16}
      animationConfigs={animation}
      enableContentPanningGesture={false}
      enableHandlePanningGesture={false}
      handleComponent={null}
      backdropComponent={() => (
        <Pressable
          accessible={false}
          style={[StyleSheet.absoluteFill, styles.overlay, props.overlayStyle]}
          onPress={props.closeOnOverlayTap ? close : undefined}
        />
      )}
      backgroundStyle={[styles.sheet, props.style]}
      onClose={close}
    >
      <BottomSheetView style={{ maxHeight: Theme.windowHeight - insets.top - Theme.space16 }}>
        {props.HeaderComponent}
        <ScrollView bounces={false} scrollEventThrottle={16} {...props.scrollViewProps}>
          {props.renderer?.()}
        </ScrollView>
        {props.FloatingComponent}
      </BottomSheetView>
    </BottomSheet>
  )
})

const styles = StyleSheet.create({
  overlay: { backgroundColor: withOpacity(Theme.mainDark, 0.35) },
  sheet: { backgroundColor: Theme.bgColor },
})
