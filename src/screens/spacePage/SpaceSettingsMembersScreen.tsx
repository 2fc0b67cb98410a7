import { useRoute } from '@react-navigation/native'
import { useEffect, useMemo } from 'react'
import { SpaceMembershipRole } from '../../api/ServerTypes'
import { MembersView } from '../../components/spacePage/MembersView'
import { useKeptCurrent } from '../../components/spacePage/useKeptCurrent'
import { appProvider } from '../../core/appProvider'

interface MembersParams {
  spaceID: string
  /** The user's, when the screen was opened. */
  role?: SpaceMembershipRole
}

/** Who belongs to a community, and what its owner and administrators do about that. */
export const SpaceSettingsMembersScreen = () => {
  const { spaceID, role } = useRoute().params as MembersParams
  const { model, getSpaceMembers, showNewAdminRulesModal } = appProvider.application
  const list = useMemo(() => model.spacePages.open(spaceID).members, [model, spaceID])
  useKeptCurrent(list, getSpaceMembers)
  useEffect(() => () => list.setSearchString(''), [list])
  useEffect(() => {
    if (model.newRulesNotifyVisible && role === SpaceMembershipRole.Owner) showNewAdminRulesModal()
  }, [model, role, showNewAdminRulesModal])
  return <MembersView list={list} />
}
