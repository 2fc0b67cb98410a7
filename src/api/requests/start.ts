/*
 * Asks whether a version on a platform has an update, and passes collected logs to the logger host
 * under the key requests.
 */
import { AppUpdate } from '../records/start'
import { logger, nothing, one, path, request, unasked, v1 } from '../request'

export const startRequests = {
  checkUpdates: request(
    ({ version, platform }: { version: string; platform: string }) =>
      v1.get(path`/updates/check?version=${version}&platform=${platform}`),
    one(AppUpdate),
  ),
  sendLogs: request(
    ({ logs }: { logs: unknown[] }) => unasked(logger.post('/collector', { requests: logs })),
    nothing,
  ),
}
