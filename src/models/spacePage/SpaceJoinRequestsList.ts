import { actionBound, computed, makeObservable, observable, override } from 'mobx'
import { ApiError } from '../../api/ApiError'
import { SpaceMembershipStatus, type Wire } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { ofService } from '../../core/failures'
import { unattended } from '../../core/operations/operations'
import { strings } from '../../translations'
import { anyHolds, SearchableList } from '../SearchableList'
import { SpaceJoinRequest } from './SpaceJoinRequest'

/**
 * So many milliseconds after an answer the rows may have moved without the finger knowing. Whoever taps again for want of
 * patience must not let the next one in.
 */
const NOTICING = 500

/** Who wants to join the spaces that the user manages. The latest come first. */
export class SpaceJoinRequestsList extends SearchableList<SpaceJoinRequest, Wire.SpaceJoinRequest> {
  /** Somebody may be about to tap one of its rows. */
  isOnScreen = false
  private answeredAt = Number.NEGATIVE_INFINITY

  constructor() {
    super(() => new SpaceJoinRequest())
    makeObservable(this, {
      list: override,
      count: computed,
      isOnScreen: observable,
      setOnScreen: actionBound,
    })
  }

  setOnScreen(isOnScreen: boolean): void {
    this.isOnScreen = isOnScreen
  }

  get list(): SpaceJoinRequest[] {
    const { spaces } = appProvider.application.model
    return super.list
      .filter(({ space }) => !space || !spaces.hides(space))
      .sort((a, b) => Number(b.id) - Number(a.id))
  }

  /** Whatever is searched. */
  get count(): number {
    return this.list.length
  }

  protected matches({ name }: SpaceJoinRequest, text: string): boolean {
    return anyHolds([name], text)
  }

  readonly onApprove = (request: SpaceJoinRequest): Promise<void> =>
    this.decide(request, SpaceMembershipStatus.Accepted, 'request.notification.approved')

  readonly onDecline = (request: SpaceJoinRequest): Promise<void> =>
    this.decide(request, SpaceMembershipStatus.Rejected, 'request.notification.declined')

  private async decide(
    request: SpaceJoinRequest,
    status: SpaceMembershipStatus,
    message: string,
  ): Promise<void> {
    const { id, userId, spaceId, isDeciding } = request
    const { updateMembership, getSpaceJoinRequests, getSpace, showSnackMessage, showRefusal } =
      appProvider.application
    if (isDeciding || performance.now() - this.answeredAt < NOTICING) return
    request.setDeciding(true)
    try {
      await updateMembership({ user_id: userId, status }, spaceId, id)
      this.removeById(id)
      showSnackMessage(strings(message))
    } catch (error) {
      if (!ApiError.isApiError(error)) throw error
      await getSpaceJoinRequests().catch(ofService())
      if (this.ids.includes(id)) showRefusal(error)
      // Somebody else has decided, or nobody asks any more. Otherwise only the answer was lost.
      else showSnackMessage(strings(ApiError.isRefusal(error) ? 'request.notification.closed' : message))
    } finally {
      request.setDeciding(false)
      this.answeredAt = performance.now()
      // However it ended, the space may have another member.
      unattended(getSpace(spaceId))
    }
  }
}
