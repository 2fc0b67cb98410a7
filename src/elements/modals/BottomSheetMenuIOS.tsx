/*
 * Draws the given actions and a Cancel row as two separate `MenuCardsList` cards, one above the
 * other. Without actions only Cancel is left.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import type { ModalMenuItem } from '../../models/kit/ModalMenuItem'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { MenuCardsList } from './MenuCardsList'

/** An action menu of two cards: the actions, and Cancel. */
export const BottomSheetMenuIOS = observer(({ menuItems }: { menuItems: readonly ModalMenuItem[] }) => {
  const { modal, model } = appProvider.application
  // `hideLast` is passed on without its object, so it must work when called by itself.
  const cancel = { title: strings('common.cancel'), onPress: modal.hideLast, iosBold: true }
  // An inset of 0, or no `appCtrl` yet, falls back to `space12`, so the lower card does not touch
  // the screen's edge.
  return (
    <View role="menu" style={{ marginBottom: model.appCtrl?.safeAreaInsets.bottom || Theme.space12 }}>
      {menuItems.length > 0 && (
        <MenuCardsList items={menuItems} containerStyle={[styles.card, styles.actions]} />
      )}
      <MenuCardsList items={[cancel]} containerStyle={styles.card} />
    </View>
  )
})

const styles = StyleSheet.create({
  card: { overflow: 'hidden', borderRadius: Theme.aligned(14), backgroundColor: Theme.bgColor },
  actions: { marginBottom: Theme.space12, backgroundColor: Theme.bgColorLightGray },
})
