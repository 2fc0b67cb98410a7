import { appProvider } from '../../core/appProvider'
import { personName } from '../../utils/fullName'

/** The other side of a call, as far as it is known. */
export interface Opponent {
  name?: string
  avatar?: string
  userId?: string
}

export const loadOpponentNameAndAvatar = async (userId: string): Promise<Opponent> => {
  // What lists ask for in the background does not hold up a call.
  const [user] = await appProvider.application.api.call('getUsersById', { userIds: [userId] })
  return { name: personName(user), avatar: user?.avatar, userId }
}

/** Nobody, if the calls service does not know them or can not be asked. */
export const findCaller = async (connectyUserId: number): Promise<Opponent | undefined> => {
  const { logger, model } = appProvider.application
  try {
    const user = await model.connectyCubeAuthController.findUser({ id: connectyUserId })
    if (!user) return undefined
    const opponent = await loadOpponentNameAndAvatar(user.externalId)
    return { ...opponent, name: opponent.name || user.name }
  } catch (error) {
    logger.warn('Can not find out who calls', error)
    return undefined
  }
}
