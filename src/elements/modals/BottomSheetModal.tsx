/*
 * Lays a sheet over a shaded backdrop. The two are siblings, so the shade fades in place while the
 * sheet rises from below. Header, body and floating part share one `TitleId`, by which a title
 * inside them can name the dialog. A tap beside the sheet reaches the backdrop, which closes it
 * only if the caller wants that.
 */
import { observer } from 'mobx-react-lite'
import { type ReactNode, useId } from 'react'
import {
  KeyboardAvoidingView,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { ModalController } from '../../models/kit/ModalController'
import { Theme } from '../../utils/theme'
import { useSnackAboveSheet } from '../snackPlace'
import { Fading, Rising } from './Arriving'
import { Backdrop } from './Backdrop'
import { OVERLAY_COLOR } from './dialogPlace'
import { useModalEntry } from './ModalEntryView'
import { TitleId } from './titleId'

interface BottomSheetModalProps {
  /**
   * Must be the controller that shows this sheet: it is asked about the sheet's own entry before
   * anything is closed.
   */
  modalController: ModalController
  /** What a screen reader calls a sheet that has no `SheetTitle`. */
  label?: string
  /** The scrolling body. */
  renderer?: () => ReactNode
  /** Stands in place of the body and scrolls by itself. */
  list?: ReactNode
  /** Stands still above the body. */
  HeaderComponent?: ReactNode
  /** Stands near the sheet's bottom edge, over the body. */
  FloatingComponent?: ReactNode
  /** As tall as its content, in place of the whole screen. */
  adjustToContentHeight?: boolean
  /** Leaves nothing of the screen in sight. */
  coversScreen?: boolean
  /**
   * Unless this is set, a tap on the backdrop does nothing, yet still does not reach the screen
   * below.
   */
  closeOnOverlayTap?: boolean
  overlayStyle?: StyleProp<ViewStyle>
  /**
   * Comes last in the sheet's styles, so it wins over the height and the corners set here.
   */
  style?: StyleProp<ViewStyle>
}

/** The frame of every sheet. */
export const BottomSheetModal = observer((props: BottomSheetModalProps) => {
  const { modalController } = props
  const entry = useModalEntry()
  const insets = useSafeAreaInsets()
  const onLayout = useSnackAboveSheet()
  // Names the dialog only if there is no `label`; with one, `aria-labelledby` is left out, as it
  // would take precedence.
  const titleId = useId()

  const onOverlayPress = () => {
    // `hideLast` does not say which sheet it means. The check keeps a tap on a sheet that is
    // already fading out from closing another one.
    if (props.closeOnOverlayTap && modalController.isShown(entry)) modalController.hideLast()
  }
  // In a window 800 high a sheet as tall as its content travels 400, any other 800. `box-none` on
  // the layers around the sheet lets taps above it through to the backdrop. With a `list`,
  // `renderer` is not called: a list inside the ScrollView would scroll within another scroller.
  return (
    <>
      <Fading>
        <Backdrop style={[styles.overlay, props.overlayStyle]} onPress={onOverlayPress} />
      </Fading>
      <Rising distance={props.adjustToContentHeight ? Theme.windowHeight / 2 : Theme.windowHeight}>
        <KeyboardAvoidingView
          behavior="padding"
          pointerEvents="box-none"
          style={[styles.place, !props.coversScreen && { paddingTop: insets.top + Theme.space16 }]}
        >
          <View
            role="dialog"
            aria-modal
            onLayout={onLayout}
            aria-label={props.label}
            aria-labelledby={props.label ? undefined : titleId}
            style={[
              styles.sheet,
              !props.adjustToContentHeight && styles.tall,
              props.coversScreen && styles.page,
              props.style,
            ]}
          >
            <TitleId value={titleId}>
              {props.HeaderComponent}
              {props.list ?? (
                <ScrollView
                  alwaysBounceVertical={false}
                  keyboardShouldPersistTaps="handled"
                  scrollEventThrottle={16}
                >
                  {props.renderer?.()}
                </ScrollView>
              )}
              {props.FloatingComponent && (
                <View
                  pointerEvents="box-none"
                  style={[styles.floating, { bottom: insets.bottom || Theme.space16 }]}
                >
                  {props.FloatingComponent}
                </View>
              )}
            </TitleId>
          </View>
        </KeyboardAvoidingView>
      </Rising>
    </>
  )
})

/**
 * `maxHeight` keeps a sheet with long content within the padded place, so its body scrolls instead
 * of growing past the top. `page` has to follow `sheet` in the style array to undo its round
 * corners.
 */
const styles = StyleSheet.create({
  overlay: { backgroundColor: OVERLAY_COLOR },
  place: { flex: 1, justifyContent: 'flex-end' },
  sheet: {
    maxHeight: '100%',
    overflow: 'hidden',
    borderTopStartRadius: Theme.aligned(20),
    borderTopEndRadius: Theme.aligned(20),
    backgroundColor: Theme.bgColor,
  },
  tall: { height: '100%' },
  page: { borderTopStartRadius: 0, borderTopEndRadius: 0 },
  floating: { position: 'absolute', start: Theme.screenWidthPadding, end: Theme.screenWidthPadding },
})
