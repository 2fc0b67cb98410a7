import type { Position } from '../../platform/location/types'
import { operations, unattended } from './operations'

export const mapPositionOperations = operations({
  /** The next move tells the server anew, so nobody hears of a failure. */
  updateUserLocation(position: Position): void {
    if (this.model.session.isAuthorized)
      unattended(this.api.call('updateUserLocation', position, { skipErrorHandler: true }))
  },
})
