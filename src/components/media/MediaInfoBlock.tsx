/*
 * Shows a guide to photos and videos whose lines, title and button text may come from the caller,
 * with usual texts for whatever is left out. The button passes `onNextPress` through the
 * controller's `closing` together with this modal's own entry, which ties the next step to this
 * very sheet.
 */
import { CheckRow } from '../../elements/infoSheet/CheckRow'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetAction } from '../../elements/infoSheet/SheetAction'
import { SheetTitle } from '../../elements/infoSheet/SheetTitle'
import { useModalEntry } from '../../elements/modals/ModalEntryView'
import type { MediaGuide, MediaGuideItem } from '../../models/kit/MediaGuide'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { MediaInfoBlockCover } from './MediaInfoBlockCover'

interface MediaInfoBlockProps {
  ctrl: ModalController
  onNextPress: () => unknown
  /**
   * Replaces the usual lines as a whole. An empty array therefore shows no lines at all.
   */
  items?: MediaGuideItem[]
  config?: MediaGuide
}

/**
 * A function, so the texts are looked up on render and not once when the module loads.
 */
const usualItems = () =>
  ['gallery.media.error', 'gallery.modal.max', 'gallery.modal.recommend'].map(key => strings(key))

/** Which photos and videos may be attached. */
export const MediaInfoBlock = ({ ctrl, onNextPress, items = usualItems(), config }: MediaInfoBlockProps) => {
  const entry = useModalEntry()
  const next = config?.textButton || undefined
  return (
    <InfoSheet
      ctrl={ctrl}
      narrow
      action={<SheetAction text={next} onPress={ctrl.closing(entry, onNextPress)} />}
    >
      <MediaInfoBlockCover />
      <SheetTitle>{config?.title || strings('gallery.modal.guide')}</SheetTitle>
      {items.map(item => {
        // The text is also the row's key, so two items must not have the same one.
        const row = typeof item === 'string' ? { text: item } : { text: item.title, icon: item.icon }
        return <CheckRow key={row.text} {...row} />
      })}
    </InfoSheet>
  )
}
