import type { Space } from '../../models/spaces/Space'
import { AppScreens } from '../AppScreens'
import { operations } from './operations'

export const callsOperations = operations({
  navigateToVideoScreen(): void {
    this.navigate(AppScreens.VideoScreen)
  },

  /** The owner of a space as the calls service knows them. Whom it does not know is not looked for again. */
  async requestAndGetConnectyUser(space: Space): Promise<{ id: number }> {
    const { connectyCubeAuthController } = this.model
    if (space.connectyUser === undefined)
      space.setConnectyUser(
        await connectyCubeAuthController.findUserByExternalId(space.userId).catch(() => false as const),
      )
    if (space.connectyUser) return space.connectyUser
    throw new Error(`ConnectyCube user with externalId=${space.userId} not found`)
  },
})
