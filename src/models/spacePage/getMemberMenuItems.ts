import { SpaceMembershipRole } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { unattended } from '../../core/operations/operations'
import { strings } from '../../translations'
import type { ModalMenuItem } from '../kit/ModalMenuItem'
import type { SpaceMember } from '../spaces/parts/SpaceMembers'
import type { MembersList } from './MembersList'

const { Owner, Admin, Member } = SpaceMembershipRole
type Role = SpaceMembershipRole | undefined

interface MemberChange {
  /** The key of the menu's row and of the question's title. */
  title: string
  /** The key of the button that confirms it. */
  confirm: string
  isOffered(viewer: Role, member: Role, list: MembersList): boolean
  run(list: MembersList, member: SpaceMember): Promise<void>
  isRemoval?: boolean
}

const APPOINT = 'common.modals.edit_member.confirm_make_admin.confirm_accept'

/** What can be done with a member, in the order of the menu. */
const changes: readonly MemberChange[] = [
  {
    title: 'space.admin.displace',
    confirm: 'common.displace',
    isOffered: (viewer, member) => member === Admin && (viewer === Owner || viewer === Admin),
    run: (list, member) => appProvider.application.changeMemberRole(list, member, Member),
  },
  {
    title: 'space.admin.add',
    confirm: APPOINT,
    isOffered: (viewer, member, { canAddAdmin }) =>
      member === Member && (viewer === Owner || viewer === Admin) && canAddAdmin,
    run: (list, member) => appProvider.application.changeMemberRole(list, member, Admin),
  },
  {
    title: 'space.owner.add',
    confirm: APPOINT,
    // One that is being passed on has no owner to ask.
    isOffered: (viewer, member, { model }) =>
      viewer === Owner && (member === Admin || member === Member) && !model.ownershipTransfer.isUnderWay,
    run: (list, member) => appProvider.application.passOwnershipOn(list, member),
  },
  {
    title: 'space.member.delete',
    confirm: 'common.delete',
    isOffered: (viewer, member) =>
      (viewer === Owner && (member === Admin || member === Member)) ||
      (viewer === Admin && member === Member),
    run: (list, member) => appProvider.application.removeMember(list, member),
    isRemoval: true,
  },
]

/** The menu of somebody who belongs to a community. Everybody may write to everybody. */
export const getMemberMenuItems = (list: MembersList, member: SpaceMember): ModalMenuItem[] => {
  const { modal, onChatWithUserId, showConfirmModal } = appProvider.application
  /** Others may change the member's role, or the user's own. */
  const offers = ({ isOffered }: MemberChange): boolean =>
    isOffered(list.viewer?.role, list.get(member.id)?.role, list)
  return [
    {
      title: strings('common.message'),
      onPress() {
        modal.hide()
        if (member.user) onChatWithUserId(member.user.id)
      },
    },
    ...changes.filter(offers).map((change): ModalMenuItem => {
      const { title, confirm, run, isRemoval } = change
      return {
        title: strings(title),
        warning: isRemoval,
        onPress: () =>
          showConfirmModal({
            title: strings(title),
            text: strings(`${title}.description`),
            confirmText: strings(confirm),
            holds: () => offers(change),
            onConfirm: () => unattended(run(list, member)),
          }),
      }
    }),
  ]
}
