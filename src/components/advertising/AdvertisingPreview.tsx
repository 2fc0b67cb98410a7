/*
 * Puts the player together from media, header and footer, and ties its controller to the life of
 * the component: mounting opens it, unmounting closes it. Taps move between advertisements on the
 * whole screen; in a frame `taps` is false.
 */
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { appProvider } from '../../core/appProvider'
import type { AdsPreviewController } from '../../models/advertising/AdsPreviewController'
import { useIsOnTop } from '../navigation/useIsOnTop'
import { PreviewPage } from '../stories/PreviewPage'
import { useHeldWhileCovered } from '../stories/useHeldWhileCovered'
import { AdvertisingMedia } from './AdvertisingMedia'
import { AdvertisingPreviewFooter } from './AdvertisingPreviewFooter'
import { AdvertisingPreviewHeader } from './AdvertisingPreviewHeader'

/** The advertisement player, on the whole screen or as an example in a frame. */
export const AdvertisingPreview = observer(({ ctrl }: { ctrl: AdsPreviewController }) => {
  const { ad, clock, fullScreen, singleAdsMode, moveToNextAds, moveToPreviousAds } = ctrl
  const isOnTop = useIsOnTop()
  useHeldWhileCovered(clock)
  // `ctrl.close` is handed to React as a bare function, so it must not depend on how it is called
  // for its `this`.
  useEffect(() => {
    ctrl.open()
    return ctrl.close
  }, [ctrl])

  // The check runs each time the screen comes to the top. The cleanup mutes the sound when another
  // screen covers this one, and also on unmounting.
  useEffect(() => {
    const { checkForMuteAndVolumeAndSetMutedOff, setSoundMuted } =
      appProvider.application.model.videoSoundCtrl
    if (!isOnTop) return undefined
    checkForMuteAndVolumeAndSetMutedOff()
    return () => setSoundMuted(true)
  }, [isOnTop])

  // Whoever has reported one is not shown it again when they come back.
  const isReported = isOnTop && !singleAdsMode && ad.isBlockedByComplaint
  // Being on top is part of the condition, so the move waits for the user's return instead of
  // happening behind the complaint screen.
  useEffect(() => {
    if (isReported) moveToNextAds()
  }, [isReported, moveToNextAds])

  return (
    <PreviewPage
      fullScreen={fullScreen}
      media={<AdvertisingMedia ctrl={ctrl} />}
      taps={fullScreen && { clock, canHold: true, onPrevious: moveToPreviousAds, onNext: moveToNextAds }}
      header={<AdvertisingPreviewHeader ctrl={ctrl} />}
      footer={<AdvertisingPreviewFooter ctrl={ctrl} />}
    />
  )
})
