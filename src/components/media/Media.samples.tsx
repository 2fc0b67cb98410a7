/*
 * Registers samples that show the media screens in several states, each under a name and a state.
 * Some drive the real application model: the crop samples start the picture cropper, and the
 * upload sample goes through choosing, cropping and sending a photo. Others open a modal through
 * the application.
 */
import { useEffect, useState } from 'react'
import { Image } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { addressOf } from '../../dev/addressOf'
import { SampleSheet } from '../../dev/SampleSheet'
import type { Samples } from '../../dev/samples'
import { Button } from '../../elements/buttons/Button'
import { ProgressBar } from '../../elements/headers/ProgressBar'
import { Touchable } from '../../elements/Touchable'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { Opening } from '../modals/Modals.samples'

/**
 * The crop samples read `uri`, `width` and `height` straight from these, so they rely on a bundler
 * that turns a required picture into such an object and not into an asset number.
 */
const photos = {
  landscape: require('../../../backend/media/places/lake_cover.jpg'),
  portrait: require('../../../backend/media/stories/06.jpg'),
}

/**
 * Renders nothing itself. It hands the picture to the shared cropper once mounted, and again if
 * the photo or the shape changes, and the dialog appears wherever that model is observed.
 */
const Cropping = ({ photo, isFree }: { photo: keyof typeof photos; isFree?: boolean }) => {
  useEffect(() => {
    const { uri, width, height } = photos[photo]
    const picture = { url: uri, width, height, filename: 'photo.jpg', mime: 'image/jpeg', size: 0 }
    void appProvider.application.model.pictureCropper.crop(picture, isFree)
  }, [photo, isFree])
  return null
}

/** The whole way of a photo, from the device to the local backend. */
const Upload = () => {
  const { api, model, showMediaSelector, showPictureMenu } = appProvider.application
  const [photo, setPhoto] = useState('')
  const [sent, setSent] = useState(0)
  // The photo is stored first, so that the preview and the progress bar are there while the upload
  // runs. Progress is kept as a share of one: 50 of 200 bytes gives 0.25 of the bar's single step.
  const upload = async (uri: string) => {
    setPhoto(uri)
    model.session.setTokens({ access_token: 'owner-token', refresh_token: '' })
    const attachment = { uri, type: 'image/jpeg', name: 'photo.jpg' }
    await api.call(
      'uploadMedia4Advertising',
      { attachment },
      { onProgress: (bytes, total) => setSent(bytes / total) },
    )
  }
  return (
    <SampleSheet>
      <Button
        text={strings('common.photo.add')}
        onPress={() => showMediaSelector(upload, { needCrop: true })}
      />
      {photo !== '' && (
        <>
          <Touchable
            aria-label={strings('common.photo')}
            onPress={() => showPictureMenu(photo, 'image/jpeg')}
          >
            <Image source={{ uri: photo }} style={{ aspectRatio: 1, borderRadius: Theme.cardBorderRadius }} />
          </Touchable>
          <ProgressBar stepsCount={1} currentStep={sent} />
        </>
      )}
    </SampleSheet>
  )
}

/**
 * Each state holds a function, so a sample does its work only when it is rendered and not when
 * this module loads.
 */
export const samples: Samples = {
  'Crop square': { full: () => <Cropping photo="landscape" /> },
  'Crop free': { full: () => <Cropping photo="portrait" isFree /> },
  'Photo in full': {
    full: () => <Opening open={app => app.showImageViewModal(addressOf(photos.landscape))} />,
    failed: () => <Opening open={app => app.showImageViewModal('')} />,
  },
  'Photo upload': { empty: () => <Upload /> },
}
