import { StyleSheet } from 'react-native'
import type { ConfirmModalConfig } from '../../models/kit/ConfirmModalConfig'
import { dialogButtons } from '../../models/kit/dialogButtons'
import type { ModalController } from '../../models/kit/ModalController'
import type { RenderModal } from '../../models/kit/ModalEntry'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { Theme } from '../../utils/theme'
import { BottomSheetMenuIOS } from './BottomSheetMenuIOS'
import { BottomSheetModal } from './BottomSheetModal'
import { ConfirmationModal } from './ConfirmationModal'
import { MenuModalAndroid } from './MenuModalAndroid'

/**
 * The content of every modal by kind. A factory prepares what one showing needs and returns the
 * function that draws it; the facade's show operations are the only callers.
 */
export const modalRenderers = {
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

  menuModalRenderer:
    (_controller: ModalController, menuItems: ModalMenuItem[]): RenderModal =>
    () => <MenuModalAndroid menuItems={menuItems} />,

  bottomSheetMenuRenderer:
    (controller: ModalController, menuItems: ModalMenuItem[]): RenderModal =>
    () => (
      <BottomSheetModal
        modalController={controller}
        adjustToContentHeight
        closeOnOverlayTap
        style={styles.menuSheet}
        renderer={() => <BottomSheetMenuIOS menuItems={menuItems} />}
      />
    ),
}

export type ModalRenderers = typeof modalRenderers

const styles = StyleSheet.create({
  menuSheet: {
    marginHorizontal: Theme.space16,
    borderTopStartRadius: 0,
    borderTopEndRadius: 0,
    backgroundColor: 'transparent',
  },
})
