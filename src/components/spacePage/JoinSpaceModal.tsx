/*
 * A small card with a padlock that tells why something is hidden. The caller may pass its own
 * title and text; the controller is handed on to `InfoSheet`, which a tap on the overlay also
 * closes.
 */
import { StyleSheet, View } from 'react-native'
import { GradientIcon } from '../../elements/GradientIcon'
import { InfoSheet } from '../../elements/infoSheet/InfoSheet'
import { SheetText } from '../../elements/infoSheet/SheetText'
import { SheetTitle } from '../../elements/infoSheet/SheetTitle'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

interface JoinSpaceModalProps {
  ctrl: ModalController
  /**
   * An empty string counts as missing, since the fallback uses `||`: both `undefined` and `''`
   * give the general title.
   */
  title?: string
  /**
   * Falls back in the same way, independently of the title, so a caller may replace just one of
   * them.
   */
  text?: string
}

/** Why a list of people stays closed. */
export const JoinSpaceModal = ({ ctrl, title, text }: JoinSpaceModalProps) => (
  <InfoSheet ctrl={ctrl} card closeOnOverlayTap>
    <View style={styles.row}>
      <View style={styles.tile}>
        <GradientIcon name="padlock" size={aligned(20)} />
      </View>
      <View style={styles.texts}>
        <SheetTitle size={16} style={styles.title}>
          {title || strings('common.info.hidden')}
        </SheetTitle>
        <SheetText>{text || strings('space.guest.privacy')}</SheetText>
      </View>
    </View>
  </InfoSheet>
)

/**
 * The component above uses this too, but only when it renders, and by then the module has been
 * evaluated.
 */
const { aligned } = Theme

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: Theme.space16 },
  tile: {
    width: aligned(60),
    height: aligned(60),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(10),
    borderWidth: aligned(1),
    borderColor: Theme.blueH300Color,
    backgroundColor: Theme.lightGrayColor,
  },
  texts: { flex: 1, gap: aligned(4) },
  title: { textAlign: 'auto' },
})
