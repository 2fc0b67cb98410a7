/*
 * Draws the advertisement form, its preview and its sheets in several states. Small `Prepare`
 * steps each put one thing into a form, and `formOf` runs them in order on a new form after
 * setting the balance and the space in the shared stores. `screen` and `preview` keep that form
 * through `WithForm`, while `sheet` makes one when it opens. The order of steps matters, since a
 * later one may undo an earlier one.
 */
import { runInAction } from 'mobx'
import { type ReactNode, useState } from 'react'
import { Opening } from '../../components/modals/Modals.samples'
import type { Application } from '../../core/Application'
import { appProvider } from '../../core/appProvider'
import { addressOf } from '../../dev/addressOf'
import type { Samples } from '../../dev/samples'
import { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import { AdvertisingNew } from '../../models/advertising/AdvertisingNew'
import { locale, strings } from '../../translations'
import { AdvertisingCreateScreen } from './AdvertisingCreateScreen'
import { AdvertisingPreviewScreenNew } from './AdvertisingPreviewScreenNew'

const photo = addressOf(require('../../../backend/media/stories/06.jpg'))
const picture = { id: '1', s3Url: photo, width: 1080, height: 1920 }

/**
 * Used for both the advertisement and the bakery. Languages not listed here fall back to an
 * English text at the place of use.
 */
const names: Record<string, string> = {
  ru: 'Завтрак на двоих у большого окна',
  ar: 'فطور لشخصين قرب النافذة',
}

type Prepare = (form: AdsCreateOrEditForm) => void

/**
 * The price is stored together with the radius and lifetime that the form has at this moment. A
 * later step that changes either leaves the form with a price for the earlier values.
 */
const priced: Prepare = form =>
  form.quote.setFromApi(
    { radius: form.radiusInMeters, lifetime: form.lifetime },
    { basePrice: 12_345, views: 1270, viewsBusiness: 54 },
  )

/**
 * Prices the form first, then fills in name, description and picture. It does not touch the radius
 * or lifetime, so the price still fits.
 */
const composed: Prepare = form => {
  priced(form)
  const { advertising } = form
  advertising.name = names[locale] ?? 'Breakfast for two by the big window'
  advertising.description = strings('advertising.modal.add.description')
  advertising.setThumbnailFile(picture)
}

/**
 * The video gets an id of its own, as the picture already has "1". Both show the same photo.
 */
const withVideo: Prepare = form => form.advertising.setVideo({ ...picture, id: '2' }, picture)

/**
 * An upload at 45 percent. The radius is set here after `priced` has run, so the price on hand was
 * asked for the form's former radius.
 */
const sending: Prepare = form => {
  form.photo.setProgress(0.45)
  form.radiusInMeters = 5000
}

/**
 * Renamed to `upload` because `photo` is already the address of the picture in this module, and
 * that address is needed in the same call.
 */
const unsent: Prepare = ({ photo: upload }) =>
  upload.setUnsent({ url: photo, filename: 'photo.jpg', mime: 'image/jpeg', width: 1, height: 1, size: 1 })

/**
 * All of it is one action, so observers see the finished form and not the steps. The space is
 * added before the form that refers to it by the id "bakery".
 */
const formOf = ({ model }: Application, balance: number, ...prepare: Prepare[]) =>
  runInAction(() => {
    model.profile.cash.setFromApi({ id: 1, balance, currency: 'POINT' })
    model.spaces.addFromApi({ id: 'bakery', type: 'community', name: names[locale] ?? 'The small bakery' })
    // The space id is put on the advertisement before the form receives it, so the form's
    // constructor already finds it there.
    const form = new AdsCreateOrEditForm(Object.assign(new AdvertisingNew(), { spaceId: 'bakery' }))
    for (const step of prepare) step(form)
    return form
  })

interface WithFormProps {
  balance?: number
  prepare: Prepare[]
  children: (form: AdsCreateOrEditForm) => ReactNode
}

const WithForm = ({ balance = 125_000, prepare, children }: WithFormProps) => {
  // The initializer runs when the component mounts, so redrawing keeps the same form. Called
  // directly in the body, `formOf` would replace it each time and change stores during each
  // drawing.
  const [form] = useState(() => formOf(appProvider.application, balance, ...prepare))
  return children(form)
}

/**
 * The balance comes first because the samples differ in it: 125,000 in most, 12,399 in the failed
 * one.
 */
const screen =
  (balance: number, ...prepare: Prepare[]) =>
  () => (
    <WithForm balance={balance} prepare={prepare}>
      {form => <AdvertisingCreateScreen route={{ params: { form } }} />}
    </WithForm>
  )

/**
 * `composed` always runs first, so a sample names only what it adds to a complete advertisement.
 */
const preview =
  (...prepare: Prepare[]) =>
  () => (
    <WithForm prepare={[composed, ...prepare]}>
      {form => (
        <AdvertisingPreviewScreenNew
          route={{
            params: {
              form,
              titles: {
                headerLabel: strings('advertising.preview'),
                buttonLabel: strings('common.advertising.add'),
              },
            },
          }}
        />
      )}
    </WithForm>
  )

/**
 * The sheets are opened by the application and not drawn as children, so there is no `WithForm`
 * here. The form is made inside the `open` callback.
 */
const sheet = (open: (app: Application, form: AdsCreateOrEditForm) => void) => () => (
  <Opening open={app => open(app, formOf(app, 125_000, composed, withVideo))} />
)

/**
 * In the failed sample `setThumbnailFile()` without an argument follows `composed` and takes its
 * picture away again; then `unsent` puts a photo in the state of a failed upload.
 */
export const samples: Samples = {
  'Advertising form': {
    empty: screen(125_000, priced),
    loading: screen(125_000, priced, sending),
    failed: screen(12_399, composed, ({ advertising }) => advertising.setThumbnailFile(), unsent),
    full: screen(125_000, composed, withVideo),
  },
  'Advertising form below its payment': {
    loading: screen(125_000, composed, withVideo, form => form.setSending(true)),
  },
  'Advertising example': {
    loading: preview(form => form.setSending(true)),
    full: preview(),
  },
  'Sheet coverage of an ad': {
    full: sheet((app, { quote }) => app.showAdvertisingDiapasonModal(quote)),
  },
  'Sheet cover of an ad': {
    full: sheet((app, form) => app.showAdvertisingChooseCoverageModal(form)),
  },
  'Sheet picture of an ad': {
    full: sheet((app, form) => app.showAdvertisingMediaPreviewModal(form)),
  },
}
