/*
 * Puts together the form of an advertisement: media, texts, radius and lifetime, two targets that
 * only unfold a note, and the cost at the end. The values live on the form model, which the
 * children read and change through its fields and setters. A slider hands its value to the model,
 * and the price summary reads the same form, so the two need no link between them. The only local
 * state is whether a target row is open.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { FormFieldBlock } from '../../elements/forms/FormFieldBlock'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { AdsCreateOrEditForm } from '../../models/advertising/AdsCreateOrEditForm'
import { strings } from '../../translations'
import { animateNextLayout } from '../../utils/animateNextLayout'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { AdMediaTile } from './AdMediaTile'
import { AdPriceSummary } from './AdPriceSummary'
import { SliderBlock } from './SliderBlock'

/**
 * In kilometres. From 0.5 to 10 by halves there are 19 steps, so 20 values to choose from. The
 * names have to stay as they are, since the object is spread into the slider's `cfg`.
 */
const RADIUS = { MIN: 0.5, MAX: 10, STEP: 0.5 }
/**
 * In whole hours, from one hour to two days: 48 values.
 */
const LIFETIME = { MIN: 1, MAX: 48, STEP: 1 }

/** What an advertisement shows, to whom and for how long, and what that costs. */
export const AdCreateForm = observer(({ form }: { form: AdsCreateOrEditForm }) => {
  // The setters and clearing methods of the form are handed to the children bare, without a
  // wrapping function, so they have to work when called apart from it.
  const { advertising, nameField, descriptionField } = form
  const { showAdvertisingMediaPreviewModal } = appProvider.application
  // Serves the name field both as its label and as its placeholder.
  const title = strings('post_create.rows.title.error.required')
  // The photo tile shows `thumbnailUrl` and the video tile `tempThumbnailUrl`, so a video is
  // represented by a still picture. Both open the same preview, and the second argument, true, is
  // what tells the video from the photo.
  return (
    <View style={styles.form}>
      <View style={styles.section}>
        <View style={styles.row}>
          <Icon name="promote" size={aligned(20)} color={Theme.blueGrayIconColor} />
          <AppText numberOfLines={1} size={16} weight="600" style={styles.heading}>
            {strings('message.delete.one')}
          </AppText>
        </View>
        <View style={styles.tiles}>
          <AdMediaTile
            upload={form.photo}
            url={advertising.thumbnailUrl}
            onOpen={() => showAdvertisingMediaPreviewModal(form)}
            onClear={form.clearThumbnail}
          />
          <AdMediaTile
            upload={form.video}
            url={advertising.tempThumbnailUrl}
            onOpen={() => showAdvertisingMediaPreviewModal(form, true)}
            onClear={form.clearVideo}
          />
        </View>
        <FormFieldBlock required label={title} placeholder={title} field={nameField} />
        <FormFieldBlock
          label={strings('common.description')}
          placeholder={strings('news_create.rows.description.error.valid')}
          field={descriptionField}
          textarea={{ multiline: true }}
        />
      </View>
      <View style={[styles.section, styles.divided]}>
        <SliderBlock
          value={form.radiusInKilometers}
          onChange={form.setRadius}
          cfg={{ ...RADIUS, title: strings('advertising.radius'), measure: strings('common.kilometer') }}
        />
        <SliderBlock
          value={form.lifetimeInHours}
          onChange={form.setLifetime}
          cfg={{ ...LIFETIME, title: strings('advertising.time'), measure: strings('common.hour') }}
        />
      </View>
      <View style={[styles.section, styles.divided]}>
        <TargetRow icon="reach" title={strings('common.coverage')} />
        <TargetRow icon="community" title={strings('common.audience')} />
      </View>
      <AdPriceSummary form={form} />
    </View>
  )
})

/** What cannot be chosen yet, and says so. */
const TargetRow = ({ icon, title }: { icon: GlyphName; title: string }) => {
  // Kept by each row for itself, so both notes can be open at once.
  const [isOpen, setOpen] = useState(false)
  const toggle = () => {
    // Has to come before the state change, so that the unfolding it causes is animated.
    animateNextLayout()
    setOpen(!isOpen)
  }
  // One glyph serves both states, turned by 90 degrees when open and by minus 90 when closed,
  // which is half a turn between them.
  return (
    <View>
      <Touchable aria-expanded={isOpen} onPress={toggle} style={styles.target}>
        <Icon name={icon} size={aligned(20)} color={Theme.blueGrayIconColor} />
        <AppText size={16} style={styles.name}>
          {title}
        </AppText>
        <Icon
          name="back"
          size={aligned(12)}
          color={Theme.blueGrayIconColor}
          style={{ transform: [{ rotate: isOpen ? '90deg' : '-90deg' }] }}
        />
      </Touchable>
      {isOpen && (
        <AppText lineHeight={20} color={Theme.darkGrayIconColor} style={styles.note}>
          {strings('target.unavailable')}
        </AppText>
      )}
    </View>
  )
}

/**
 * The components above use this only when they are drawn, after the module has run. The styles
 * below call it at once, so it has to stay above them.
 */
const { aligned } = Theme

/**
 * The note is indented by 30, for the icon's 20 and the gap after it, so that it starts under the
 * title. `flexGrow` lets a short form fill the height of its page.
 */
const styles = StyleSheet.create({
  form: { flexGrow: 1, gap: Theme.space24, paddingTop: Theme.space8 },
  section: { gap: Theme.space16, paddingHorizontal: Theme.screenWidthPadding },
  divided: { paddingTop: Theme.space24, borderTopWidth: 1, borderTopColor: Theme.bgColorLightGray },
  row: { flexDirection: 'row', alignItems: 'center', gap: Theme.space10 },
  heading: { flexShrink: 1 },
  tiles: { flexDirection: 'row', gap: Theme.space12 },
  target: { flexDirection: 'row', alignItems: 'center', gap: Theme.space10, height: aligned(44) },
  name: { flex: 1 },
  note: { paddingStart: aligned(30), paddingBottom: Theme.space8 },
})
