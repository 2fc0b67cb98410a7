import { observer } from 'mobx-react-lite'
import { AppScreens } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import type { Highlight } from '../../models/stories/Highlight'
import type { StoriesViewController } from '../../models/stories/StoriesViewController'
import { strings } from '../../translations'
import { dateToString } from '../../utils/dates'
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
  const space = model.spaces.get(highlight.spaceId) ?? model.mySpacesList.get(highlight.spaceId)
  if (!space) return null
  return (
    <PreviewHeaderContent
      space={space}
      viewsLabel={dateToString(story?.inserted_at ?? Date.now())}
      views={story?.views_count}
      disableViews
      avatarOnPress={() => navigateToSpaceScreen(space.id)}
      onMenuPress={() => showStoryMenu(highlight, ctrl, space.hasAdminRules)}
      onClosePress={onClose}
      touchable={headerTouchable}
      showPreviewOnclickSnack={ctrl.showPreviewOnclickSnack}
      fullScreen={fullScreen}
    />
  )
})

const showStoryMenu = (highlight: Highlight, ctrl: StoriesViewController, hasAdminRules: boolean): void => {
  const { modal, navigateToSpaceComplaintScreen, showMenuModal } = appProvider.application
  const row = (text: string, run: () => unknown, warning = false): ModalMenuItem => ({
    title: strings(text),
    warning,
    onPress() {
      modal.hide()
      run()
    },
  })
  const complain = (blocks: boolean) => () =>
    navigateToSpaceComplaintScreen(
      highlight.spaceId,
      { screen: AppScreens.Spaces },
      { blocks, isFromPage: true },
    )
  showMenuModal(
    hasAdminRules
      ? [row('common.end', () => endStory(highlight, ctrl), true)]
      : [row('common.block', complain(true)), row('common.complain', complain(false))],
  )
}

/** The story stays in the show until the server has deleted it. */
const endStory = async (highlight: Highlight, ctrl: StoriesViewController): Promise<void> => {
  const { deleteStory, hideRefusal, leaverOfCurrent, showRefusal } = appProvider.application
  const { currentStoryId: id, clock } = ctrl
  const leave = leaverOfCurrent()
  hideRefusal()
  clock.hold('menu')
  try {
    await deleteStory(highlight, id)
    ctrl.deleteStory(id)
    if (!ctrl.stories.length) ctrl.close(leave)
  } catch (error) {
    showRefusal(error)
  }
  clock.hold('menu', false)
}
