import type { Space } from '../../models/spaces/Space'
import { AppScreens } from '../AppScreens'
import { operations } from './operations'

export const advertisingFormOperations = operations({
  /** Opens the form of a new advertisement with what an earlier one says. */
  async onCopyAdvertising({ id: spaceId }: Space, id: string): Promise<void> {
    await this.openAfter(this.getUserCash4Ads(), () =>
      this.navigate(AppScreens.AdvertisingCreate, { spaceId, id }),
    )
  },
})
