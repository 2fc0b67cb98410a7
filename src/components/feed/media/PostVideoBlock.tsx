/*
 * Shows a video's cover until it is played, then a real player, with a tap area and a sound pill
 * on top. Two states work together: `playingIn` on the video says in which place it plays, and the
 * shared `videoStage` says which single video and place hold the player. A tap changes the first,
 * an effect then takes the stage, and that mounts the player. Loading, progress and the end flow
 * back from the player into the video, where the spinner and the remaining time read them.
 */
import { NavigationContext } from '@react-navigation/native'
import { observer } from 'mobx-react-lite'
import { use, useEffect } from 'react'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { appProvider } from '../../../core/appProvider'
import { AppText } from '../../../elements/AppText'
import { CachedPicture } from '../../../elements/CachedPicture'
import { Icon } from '../../../elements/Icon'
import type { Tap } from '../../../elements/Pager'
import { Touchable } from '../../../elements/Touchable'
import { Video } from '../../../elements/Video'
import type { PostMedia } from '../../../models/feed/PostMedia'
import { videoStage } from '../../../models/media/VideoStage'
import { watchAppState } from '../../../platform/appState'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import type { MediaControls } from './MediaControls'
import { BLUR, mediaBox, SHADE } from './mediaBox'

const { aligned } = Theme

interface VideoPartProps {
  video: PostMedia
  /** Tells this view of the video from others. */
  place: object
  controls?: MediaControls
}

interface PostVideoBlockProps extends VideoPartProps {
  /** The user has started or stopped it. */
  onPlay?: (playing: boolean) => void
  /** Of the pager that it lies in. */
  tap?: Tap
}

/** A video that a tap starts and stops. */
export const PostVideoBlock = observer((props: PostVideoBlockProps) => {
  const { video, place, controls, onPlay, tap = run => run } = props
  const { previewCover } = video
  // Compared by identity: the same video in another view has another place and doesn't count as
  // playing here.
  const playing = video.playingIn === place
  // Separate from `playing`, because stopping doesn't leave the stage: a paused video keeps its
  // player and its picture.
  const hasPlayer = videoStage.video === video && videoStage.place === place
  useEffect(() => {
    if (playing) videoStage.take(video, place)
  }, [video, place, playing])
  // An effect of its own, so that it runs when the view goes or changes its video, and not at each
  // pause.
  useEffect(() => () => videoStage.leave(video, place), [video, place])

  // `onPlay` comes after the change and is told the new state. It reports taps only, not a stop by
  // the player or by autoplay.
  const toggle = () => {
    if (playing) video.stop(place)
    else video.play(place)
    onPlay?.(!playing)
  }
  // The order makes the layers: the tap area covers the player, and the pill lies above the tap
  // area so that it gets its own presses.
  return (
    <View style={mediaBox.square}>
      {!!previewCover && (
        <View style={mediaBox.blurred}>
          <CachedPicture source={{ uri: previewCover }} fit="cover" blurRadius={BLUR} />
        </View>
      )}
      <View style={StyleSheet.absoluteFill}>
        {hasPlayer ? (
          <Player video={video} place={place} controls={controls} />
        ) : (
          !!previewCover && <CachedPicture source={{ uri: previewCover }} fit="contain" />
        )}
      </View>
      <Touchable
        aria-label={strings('common.video')}
        aria-pressed={playing}
        activeOpacity={1}
        onPress={tap(toggle)}
        style={styles.playback}
      >
        {playing
          ? video.videoLoading && <ActivityIndicator size="large" color={Theme.tintColor} />
          : playGlyph}
      </Touchable>
      <VideoPill video={video} place={place} controls={controls} />
    </View>
  )
})

/**
 * An editor's videos follow the editor's own switch; all others share the one of the app.
 */
const soundOf = (controls?: MediaControls) =>
  controls?.soundCtrl ?? appProvider.application.model.videoSoundCtrl

const Player = observer(({ video, place, controls }: VideoPartProps) => {
  const navigation = use(NavigationContext)
  // Nothing plays under another screen, nor after the user has left.
  useEffect(() => {
    const stop = () => video.stop(place)
    const endings = [
      navigation?.addListener('blur', stop),
      watchAppState(state => {
        // Any state but `active` stops the video, and nothing here starts it again on return.
        if (state !== 'active') stop()
      }),
    ]
    // The spinner shows from here until `onReady`.
    video.setVideoLoading(true)
    return () => {
      for (const end of endings) end?.()
    }
  }, [navigation, video, place])
  // `startAt` lets a new player go on from the stored progress after another video has had the
  // stage. Without controls the video loops.
  return (
    <Video
      url={video.url}
      poster={video.previewCover}
      playing={video.playingIn === place}
      muted={soundOf(controls).soundMuted}
      loop={controls?.repeat ?? true}
      startAt={video.progress}
      onReady={() => video.setVideoLoading(false)}
      onProgress={video.setProgressTime}
      onEnd={() => {
        video.stop(place)
        // Otherwise the next player would start at the very end.
        video.setProgressTime(0)
      }}
      // The next tap asks for it anew.
      onError={() => videoStage.leave(video, place)}
    />
  )
})

/** How much is left, and the switch of the sound while there is any. */
const VideoPill = observer(({ video, place, controls }: VideoPartProps) => {
  const sound = soundOf(controls)
  const { soundMuted } = sound
  const time = video.duration > 0 && <RemainingTime video={video} />
  // While the video isn't playing here the pill has no switch, and with a duration of 0 there is
  // no pill at all.
  if (video.playingIn !== place) return time && <View style={styles.pill}>{time}</View>
  return (
    <Touchable
      aria-label={strings(soundMuted ? 'sound.on' : 'sound.off')}
      onPress={() => sound.toggleSoundMuted(!soundMuted)}
      hitSlop={PILL_TOUCH_AREA}
      style={styles.pill}
    >
      <Icon name={soundMuted ? 'soundOff' : 'soundOn'} size={16} color={Theme.bgColor} />
      {time}
    </Touchable>
  )
})

/**
 * Reads the time in an observer of its own, so a new value redraws this text and not the pill
 * around it.
 */
const RemainingTime = observer(({ video }: Pick<VideoPartProps, 'video'>) => (
  <AppText numberOfLines={1} size={12} weight="500" color={Theme.bgColor} style={styles.time}>
    {video.remainingTime}
  </AppText>
))

/**
 * Above and below, 12 and 8 are added to the pill's 24, an icon of 16 with a padding of 4 on both
 * sides, which makes 44 before scaling.
 */
const PILL_TOUCH_AREA = { top: aligned(12), left: aligned(12), bottom: aligned(8), right: aligned(8) }

/**
 * One element, made once and shared by all video blocks. With no offset, the shadow spreads evenly
 * around the glyph.
 */
const playGlyph = (
  <Icon
    name="faPlay"
    size={aligned(50)}
    color={Theme.bgColor}
    style={{
      textShadowColor: SHADE,
      textShadowOffset: { width: 0, height: 0 },
      textShadowRadius: aligned(12),
    }}
  />
)

const styles = StyleSheet.create({
  playback: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
  pill: {
    position: 'absolute',
    bottom: Theme.space8,
    end: Theme.space8,
    flexDirection: 'row',
    alignItems: 'center',
    padding: aligned(4),
    borderRadius: Theme.space12,
    backgroundColor: SHADE,
  },
  time: { marginHorizontal: aligned(4) },
})
