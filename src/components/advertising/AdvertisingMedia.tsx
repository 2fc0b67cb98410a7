/*
 * Shows the cover and, while the controller holds the shared `videoStage`, the video players on
 * top of it. The next advertisement's player is mounted beside the current one, hidden and paused,
 * to load before its turn. Players are keyed by advertisement id, so the one that waited stays
 * mounted when its advertisement becomes current. Progress, end and errors go back to the
 * controller.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { Spinner } from '../../elements/Spinner'
import { Video } from '../../elements/Video'
import type { AdsPreviewController } from '../../models/advertising/AdsPreviewController'
import type { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import { videoStage } from '../../models/media/VideoStage'
import { Theme, withOpacity } from '../../utils/theme'
import { StoryPictures } from '../stories/StoryPictures'

/** The picture or the video of an advertisement. That of the next one gets ready behind it. */
export const AdvertisingMedia = observer(({ ctrl }: { ctrl: AdsPreviewController }) => {
  const { ad, nextAd, cover, nextCovers, isVideo, descriptionVisible, onPicture } = ctrl
  // Other holds on the clock do not count here: a preview that is merely paused keeps its claim to
  // the stage.
  const isCovered = ctrl.clock.holds.has('covered')
  const hasPlayer = videoStage.video === ctrl
  // Takes the stage on mounting and again whenever the cover goes, since another preview may have
  // taken it meanwhile.
  useEffect(() => {
    if (!isCovered) videoStage.take(ctrl)
  }, [ctrl, isCovered])
  // Kept apart from the effect above: being covered does not give up the stage, while unmounting
  // or a change of controller does.
  useEffect(() => () => videoStage.leave(ctrl), [ctrl])

  // Holds none, one or two advertisements, as `flatMap` drops what is falsy. A picture followed by
  // a video gives `[false, nextAd]`, and so one player, for the next.
  const videos = [isVideo && ad, nextAd?.videoUrl && nextAd].flatMap(one => one || [])
  return (
    <>
      <StoryPictures current={cover} ahead={nextCovers} onPicture={onPicture} />
      {hasPlayer && videos.map(one => <AdvertisingVideo key={one.id} ad={one} ctrl={ctrl} />)}
      {descriptionVisible && <View style={[styles.page, styles.veil]} />}
    </>
  )
})

interface AdvertisingVideoProps {
  ad: AdvertisingNew
  ctrl: AdsPreviewController
}

const AdvertisingVideo = observer(({ ad, ctrl }: AdvertisingVideoProps) => {
  const isCurrent = ad === ctrl.ad
  const [state, setState] = useState<'awaited' | 'ready' | 'broken'>('awaited')
  // A failure of the waiting player is kept in `state` and reported once its advertisement is
  // current. Reported earlier, it would be put down to the one on show.
  const isBroken = isCurrent && state === 'broken'
  const { onVideoError } = ctrl
  useEffect(() => {
    if (isBroken) onVideoError()
  }, [isBroken, onVideoError])
  const [attempt, setAttempt] = useState(0)
  // Listens for a repeat just while broken. A repeat returns to waiting and raises `attempt`,
  // which is the key of `Video`, so a new player is mounted instead of the failed one. What
  // `onRepeat` returns serves as the cleanup.
  useEffect(() => {
    if (state !== 'broken') return undefined
    return appProvider.application.missedReads.onRepeat(() => {
      setState('awaited')
      setAttempt(before => before + 1)
    })
  }, [state])
  // The dark background comes with `ready`, so until then the cover behind stays visible under the
  // spinner.
  return (
    <View
      aria-hidden={!isCurrent}
      style={[styles.page, state === 'ready' && styles.opaque, !isCurrent && styles.hidden]}
    >
      <Video
        key={attempt}
        url={ad.videoUrl}
        poster={ad.thumbnailUrl}
        playing={isCurrent && ctrl.isPlaying}
        muted={appProvider.application.model.videoSoundCtrl.soundMuted}
        loop={false}
        startAt={isCurrent ? ctrl.position : 0}
        staysAtEnd
        onReady={() => setState('ready')}
        onProgress={ctrl.onVideoProgress}
        onEnd={ctrl.onVideoEnd}
        onError={() => setState('broken')}
      />
      {isCurrent && state !== 'ready' && (
        <View style={[styles.page, styles.busy]}>
          <Spinner size="large" color={Theme.bgColor} />
        </View>
      )}
    </View>
  )
})

const styles = StyleSheet.create({
  page: { ...StyleSheet.absoluteFill, height: '100%', pointerEvents: 'none' },
  /** The cover behind it may have another shape. */
  opaque: { backgroundColor: Theme.mainDark },
  hidden: { opacity: 0 },
  busy: { alignItems: 'center', justifyContent: 'center' },
  veil: { backgroundColor: withOpacity(Theme.mainDark, 0.6) },
})
