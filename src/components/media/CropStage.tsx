/*
 * Fills the screen with a picture to crop and a bar with the buttons to cancel or finish. The
 * picture's size on the screen is worked out once, and the frame starts within it. CropFrame then
 * moves the frame through a shared value, and the finish button passes its current value on
 * together with the shown size, as the frame means nothing without the scale it was drawn at. The
 * observed `isCutting` blocks a second press while the cut is being made.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { StatusBar, StyleSheet, View } from 'react-native'
import Animated, { useSharedValue } from 'react-native-reanimated'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { useCoveredOnceGone } from '../../elements/covered'
import { fadeIn, fadeOut } from '../../elements/modals/motion'
import { Spinner } from '../../elements/Spinner'
import { useSnackAboveCover } from '../../elements/snackPlace'
import { Touchable } from '../../elements/Touchable'
import { fitInto, middleSquare, REACH } from '../../models/media/cropFrame'
import type { Cropping } from '../../models/media/PictureCropper'
import { onBackPress } from '../../platform/backButton'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { CropFrame } from './CropFrame'

/** Where the user chooses the part of a picture. */
export const CropStage = observer(({ picture, isFree }: Cropping) => {
  const { isCutting, finish, cancel } = appProvider.application.model.pictureCropper
  const insets = useSafeAreaInsets()
  useSnackAboveCover(insets.bottom + BAR)
  // The initializer runs once, so later changes of the insets do not resize the picture under a
  // frame that was measured against the old size. In a window 800 high with insets of 40 and 20
  // and a bar of 64, 676 remain, less REACH above and below.
  const [shown] = useState(() => {
    const height = Theme.windowHeight - insets.top - insets.bottom - BAR
    return fitInto({ width: Theme.windowWidth - 2 * REACH, height: height - 2 * REACH }, picture)
  })
  // A free crop starts with the whole picture, any other with the square in its middle. The value
  // is taken on the first render only, so drags survive later ones.
  const frame = useSharedValue(isFree ? { x: 0, y: 0, ...shown } : middleSquare(shown))

  // Returning true marks the back press as handled, so it closes the dialog and does not also
  // leave the screen beneath. What `onBackPress` returns becomes the effect's cleanup.
  useEffect(
    () =>
      onBackPress(() => {
        cancel()
        return true
      }),
    [cancel],
  )

  return (
    <Animated.View
      ref={useCoveredOnceGone()}
      role="dialog"
      aria-modal
      aria-label={strings('common.gallery.crop')}
      entering={fadeIn}
      exiting={fadeOut}
      style={[styles.dialog, { paddingTop: insets.top, paddingBottom: insets.bottom }]}
    >
      <StatusBar barStyle="light-content" />
      <View style={styles.stage}>
        <CropFrame url={picture.url} shown={shown} frame={frame} isFree={isFree} />
      </View>
      <View style={styles.bar}>
        <Touchable style={styles.button} onPress={cancel}>
          <AppText size={16} color={Theme.bgColor}>
            {strings('common.cancel')}
          </AppText>
        </Touchable>
        <Touchable
          style={styles.button}
          disabled={isCutting}
          aria-busy={isCutting}
          aria-label={strings('common.done')}
          onPress={() => finish(frame.value, shown)}
        >
          {isCutting ? (
            <Spinner aria-hidden color={Theme.bgColor} />
          ) : (
            <AppText size={16} weight="600" color={Theme.bgColor}>
              {strings('common.done')}
            </AppText>
          )}
        </Touchable>
      </View>
    </Animated.View>
  )
})

/**
 * The bar's height comes from its buttons. The room left for the picture and the place of the
 * snack use the same number, so all of them change together.
 */
const BAR = Theme.aligned(64)

const styles = StyleSheet.create({
  dialog: { ...StyleSheet.absoluteFill, overflow: 'hidden', backgroundColor: Theme.bgBlackColor },
  stage: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  bar: { flexDirection: 'row', justifyContent: 'space-between', paddingHorizontal: Theme.space8 },
  button: {
    minWidth: BAR,
    height: BAR,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: Theme.space16,
  },
})
