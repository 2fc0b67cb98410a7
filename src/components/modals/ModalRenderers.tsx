/*
 * Collects the functions that turn a kind of modal and its configuration into something drawable.
 * Work happens in two stages: the factory call captures the controller and the configuration, and
 * the function it returns runs at each drawing, with the entry at hand. Three general kinds are
 * written out here and the feature modules are spread in after them, so a repeated key silently
 * replaces the earlier renderer.
 */
import { StyleSheet } from 'react-native'
import { iconLabel } from '../../elements/iconLabel'
import { BottomSheetMenuIOS } from '../../elements/modals/BottomSheetMenuIOS'
import { BottomSheetModal } from '../../elements/modals/BottomSheetModal'
import { ConfirmationModal } from '../../elements/modals/ConfirmationModal'
import { MenuModalAndroid } from '../../elements/modals/MenuModalAndroid'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import { dialogButtons } from '../../models/kit/dialogButtons'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import type { Menu, ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { Theme, withOpacity } from '../../utils/theme'
import { accountModals } from '../account/modals'
import { advertisingModals } from '../advertising/modals'
import { chatModals } from '../chats/modals'
import { feedModals } from '../feed/modals'
import { invitationModals } from '../invitations/modals'
import { mediaModals } from '../media/modals'
import { pointsModals } from '../points/modals'
import { signUpModals } from '../signUp/modals'
import { spaceFormsModals } from '../spaceForms/modals'
import { spacePageModals } from '../spacePage/modals'
import { spacesModals } from '../spaces/modals'
import { startModals } from '../start/modals'
import { storiesModals } from '../stories/modals'

/**
 * A menu given as a function is asked again at each drawing, so its rows can follow the current
 * state; a plain array stays as it was passed.
 */
const itemsOf = (menu: Menu): readonly ModalMenuItem[] => (typeof menu === 'function' ? menu() : menu)

/**
 * The content of every modal by kind. A factory prepares what one showing needs and returns the
 * function that draws it; the facade's show operations are the only callers.
 */
export const modalRenderers = {
  // The entry exists only once the modal is shown, so the buttons are built in the inner function
  // and not in the factory.
  confirmRenderer:
    (controller: ModalController, config: ConfirmModalConfig): RenderModal =>
    entry => (
      <ConfirmationModal
        title={config.title}
        text={config.text}
        buttons={dialogButtons(controller, config, entry)}
        buttonsInVerticalRows={config.buttonsInVerticalRows}
      />
    ),

  // The controller is not needed for this kind but keeps its position, because laterRenderers
  // forwards arguments by position.
  menuModalRenderer:
    (_controller: ModalController, menu: Menu): RenderModal =>
    () => <MenuModalAndroid menuItems={itemsOf(menu)} />,

  bottomSheetMenuRenderer:
    (controller: ModalController, menu: Menu): RenderModal =>
    () => (
      <BottomSheetModal
        modalController={controller}
        label={iconLabel('ellipsis')}
        adjustToContentHeight
        closeOnOverlayTap
        style={styles.menuSheet}
        overlayStyle={styles.menuOverlay}
        renderer={() => <BottomSheetMenuIOS menuItems={itemsOf(menu)} />}
      />
    ),

  ...startModals,
  ...signUpModals,
  ...accountModals,
  ...invitationModals,
  ...spacesModals,
  ...spacePageModals,
  ...spaceFormsModals,
  ...feedModals,
  ...chatModals,
  ...mediaModals,
  ...storiesModals,
  ...advertisingModals,
  ...pointsModals,
}

/**
 * Derived from the object, so a renderer added to a feature module joins the type by itself. The
 * browser's proxies in laterRenderers take their kinds from it.
 */
export type ModalRenderers = typeof modalRenderers

/**
 * The sheet itself is see-through and square at the top, which leaves the visible shape to the
 * menu inside it.
 */
const styles = StyleSheet.create({
  menuOverlay: { backgroundColor: withOpacity(Theme.mainDark, 0.3) },
  menuSheet: {
    marginHorizontal: Theme.space16,
    borderTopStartRadius: 0,
    borderTopEndRadius: 0,
    backgroundColor: 'transparent',
  },
})
