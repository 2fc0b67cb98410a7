import { useFocusEffect, useRoute } from '@react-navigation/native'
import { reaction } from 'mobx'
import { useCallback, useEffect, useMemo } from 'react'
import { SpaceMembershipRole } from '../../api/ServerTypes'
import { MembersView } from '../../components/spacePage/MembersView'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { MembersList } from '../../models/spacePage/MembersList'

interface MembersParams {
  spaceID: string
  /** The user's, when the screen was opened. */
  role?: SpaceMembershipRole
}

/** Who belongs to a community, and what its owner and administrators do about that. */
export const SpaceSettingsMembersScreen = () => {
  const { spaceID, role } = useRoute().params as MembersParams
  const { model, getSpaceMembers, showNewAdminRulesModal } = appProvider.application
  const list = useMemo(() => new MembersList(model, spaceID), [model, spaceID])
  useFocusEffect(
    useCallback(
      () =>
        reaction(
          () => model.spacePages.round,
          () => unattended(getSpaceMembers(list)),
          { fireImmediately: true },
        ),
      [model, getSpaceMembers, list],
    ),
  )
  useEffect(() => {
    if (model.newRulesNotifyVisible && role === SpaceMembershipRole.Owner) showNewAdminRulesModal()
  }, [model, role, showNewAdminRulesModal])
  return <MembersView list={list} />
}
