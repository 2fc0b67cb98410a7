/*
 * Lays the texts and the progress of an advertisement over the lower part of the player. Pressing
 * the name folds the description out or in through the controller, whose flag also puts the veil
 * over the media. A picture's progress line runs on the clock, a video's follows `progressValue`.
 * The sound switch comes with videos and works on the application's shared sound state.
 */
import { observer } from 'mobx-react-lite'
import { ScrollView, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { GradientOverlay } from '../../elements/GradientOverlay'
import { Icon } from '../../elements/Icon'
import { ProgressLine } from '../../elements/ProgressLine'
import { Touchable } from '../../elements/Touchable'
import type { AdsPreviewController } from '../../models/advertising/AdsPreviewController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { overPicture } from '../stories/overPicture'

const { aligned } = Theme
/**
 * The theme's background colour serves here as the foreground, for what lies on the picture.
 */
const WHITE = Theme.bgColor

/** Milliseconds between two reports of a video. */
const PACE = 250

/** What an advertisement says, and how far it is. */
export const AdvertisingPreviewFooter = observer(({ ctrl }: { ctrl: AdsPreviewController }) => {
  const { ad, clock, isVideo, progressValue, descriptionVisible, fullScreen } = ctrl
  // On the whole screen the shade reaches below the footer by this inset: an inset of 34 gives a
  // `bottom` of -34. In a frame it ends with the footer.
  const { bottom } = useSafeAreaInsets()
  // Keys made from the advertisement's id give the scroll view and the progress line a fresh
  // start, so neither a scroll position nor a half-filled line passes to the next one. The texts
  // take up to 0.6 of the window height on the whole screen and 0.4 in a frame: 480 or 320 of 800.
  // An empty description disables the press and drops both the arrow and `aria-expanded`.
  return (
    <>
      <GradientOverlay
        appearance="dualColorsBottom"
        style={[styles.shade, { bottom: fullScreen ? -bottom : 0 }]}
      />
      <ScrollView
        key={`text${ad.id}`}
        showsVerticalScrollIndicator={false}
        style={[styles.texts, { maxHeight: (fullScreen ? 0.6 : 0.4) * Theme.windowHeight }]}
      >
        <Touchable
          disabled={ad.description === ''}
          aria-expanded={ad.description === '' ? undefined : descriptionVisible}
          onPress={ctrl.toggleDescriptionVisible}
          style={styles.name}
        >
          <AppText
            numberOfLines={descriptionVisible ? undefined : 5}
            size={16}
            lineHeight={22}
            weight="600"
            color={WHITE}
            style={[styles.text, overPicture]}
          >
            {ad.name}
          </AppText>
          {ad.description !== '' && (
            <Icon
              name="back"
              size={aligned(11)}
              color={WHITE}
              style={[descriptionVisible ? styles.down : styles.up, overPicture]}
            />
          )}
        </Touchable>
        {descriptionVisible && (
          <AppText lineHeight={20} color={WHITE} style={[styles.description, overPicture]}>
            {ad.description}
          </AppText>
        )}
      </ScrollView>
      <View style={styles.progress}>
        {isVideo ? (
          <ProgressLine key={ad.id} share={progressValue} pace={PACE} />
        ) : (
          <ProgressLine key={ad.id} run={clock} />
        )}
        {isVideo && <SoundSwitch />}
      </View>
    </>
  )
})

/**
 * An observer of its own, so a change of sound need not render the footer again. The icon shows
 * the present state and the label names what a press does: while muted, `soundOff` goes with
 * `sound.on`, and a press passes false.
 */
const SoundSwitch = observer(() => {
  const { soundMuted, toggleSoundMuted } = appProvider.application.model.videoSoundCtrl
  return (
    <Icon
      name={soundMuted ? 'soundOff' : 'soundOn'}
      size={aligned(15)}
      color={WHITE}
      aria-label={strings(soundMuted ? 'sound.on' : 'sound.off')}
      onPress={() => toggleSoundMuted(!soundMuted)}
      style={overPicture}
    />
  )
})

/**
 * `flexGrow: 0` keeps the scroll view no taller than its text. The arrow is one glyph turned two
 * ways, 90 degrees while folded and -90 while open. `minHeight` puts a floor under the progress
 * row, with or without the sound switch.
 */
const styles = StyleSheet.create({
  shade: { position: 'absolute', top: -aligned(60), start: 0, end: 0, pointerEvents: 'none' },
  texts: { flexGrow: 0, paddingHorizontal: Theme.screenWidthPadding },
  name: { flexDirection: 'row', alignItems: 'center', gap: Theme.space10, paddingVertical: aligned(11) },
  text: { flexShrink: 1 },
  up: { transform: [{ rotate: '90deg' }] },
  down: { transform: [{ rotate: '-90deg' }] },
  description: { marginBottom: Theme.space8 },
  progress: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space10,
    minHeight: aligned(29),
    paddingHorizontal: Theme.screenWidthPadding,
    paddingBottom: Theme.space14,
  },
})
