import type { PickerOptions } from '../../models/media/PickedMedia'
import { pickPicture } from '../../platform/mediaPicker'
import { operations } from './operations'

export const mediaOperations = operations({
  /** Lets the user choose one picture and hands over its address. */
  async showMediaSelector(onChoose: (url: string) => void, _options?: PickerOptions): Promise<void> {
    const url = await pickPicture()
    if (url) onChoose(url)
  },
})
