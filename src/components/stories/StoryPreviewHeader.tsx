/*
 * Fills the header of a story page with the highlight's space, the date and views of the current
 * story, and a menu that depends on the user's rights in that space. Those with admin rules can
 * end the story, others can block or complain. Ending holds the controller's clock, asks the
 * server, and only then takes the story out of the controller.
 */
import { observer } from 'mobx-react-lite'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { Space } from '../../models/spaces/Space'
import type { Highlight } from '../../models/stories/Highlight'
import type { StoriesViewController } from '../../models/stories/StoriesViewController'
import { today } from '../../utils/currentTime'
import { dateToString } from '../../utils/dates'
import { menuRow } from '../modals/menuRow'
import { PreviewHeaderContent } from './PreviewHeaderContent'
import type { PreviewLook } from './PreviewPage'

interface StoryPreviewHeaderProps extends PreviewLook {
  highlight: Highlight
  ctrl: StoriesViewController
}

export const StoryPreviewHeader = observer((props: StoryPreviewHeaderProps) => {
  const { highlight, ctrl, headerTouchable, fullScreen, onClose } = props
  const { model, navigateToSpaceScreen } = appProvider.application
  const { currentStory: story } = ctrl
  const { spaceId } = highlight
  // The way out is there before the space is.
  const space = model.spaces.get(spaceId) ?? new Space({ id: spaceId })
  return (
    <PreviewHeaderContent
      space={space}
      viewsLabel={dateToString(story?.inserted_at ?? today())}
      views={story?.views_count}
      disableViews
      avatarOnPress={() => navigateToSpaceScreen(space.id)}
      onMenuPress={() => showStoryMenu(highlight, ctrl, space)}
      onClosePress={onClose}
      touchable={headerTouchable}
      showPreviewOnclickSnack={ctrl.showPreviewOnclickSnack}
      fullScreen={fullScreen}
    />
  )
})

const showStoryMenu = (highlight: Highlight, ctrl: StoriesViewController, space: Space): void => {
  const { navigateToSpaceComplaintScreen, showMenuModal } = appProvider.application
  // Both rows for other users lead to the same complaint screen and differ only in `blocks`.
  const complain = (blocks: boolean) => () =>
    navigateToSpaceComplaintScreen(
      highlight.spaceId,
      { screen: AppScreens.Spaces },
      { blocks, isFromPage: true },
    )
  showMenuModal(() =>
    space.hasAdminRules
      ? [menuRow('common.end', () => endStory(highlight, ctrl), true)]
      : [menuRow('common.block', complain(true)), menuRow('common.complain', complain(false))],
  )
}

/** The story stays in the show until the server has deleted it. */
const endStory = async (highlight: Highlight, ctrl: StoriesViewController): Promise<void> => {
  const { deleteStory, leaverOfCurrent, showRefusal } = appProvider.application
  // Read once, before the wait: the server and the controller get the same id even if another
  // story has become current meanwhile.
  const { currentStoryId: id, clock } = ctrl
  // Asked for before the request, so that it belongs to what is current now and not when the
  // answer comes.
  const leave = leaverOfCurrent()
  clock.hold('menu')
  try {
    await deleteStory(highlight, id)
    ctrl.deleteStory(id)
    // With one of two stories deleted the show goes on; it closes only when none is left.
    if (!ctrl.stories.length) ctrl.close(leave)
  } catch (error) {
    showRefusal(error)
  }
  // Reached after a refusal too, since the catch does not throw on. Otherwise the clock would stay
  // held for 'menu'.
  clock.hold('menu', false)
}
