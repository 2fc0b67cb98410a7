import type { PropsWithChildren, ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { ModalController } from '../../models/kit/ModalController'
import type { GlyphName } from '../../utils/glyphs'
import { Theme } from '../../utils/theme'
import { BottomSheetModal } from '../modals/BottomSheetModal'
import { SheetHeader } from '../modals/SheetHeader'

interface InfoSheetProps {
  ctrl: ModalController
  /** What a screen reader calls a sheet without a title. */
  label?: string
  /** In the line of the close control. */
  title?: string
  titleIcon?: GlyphName
  /** The text stands in a narrow column, as wide as the pictures above it. */
  narrow?: boolean
  /** Floats above the bottom edge of the screen. */
  card?: boolean
  closeOnOverlayTap?: boolean
  /** What the close control does. */
  onClose?(): void
  /** The button that stays in sight while the text is scrolled. */
  action?: ReactNode
}

/** What every info sheet is: a way out at the top, and below it what there is to know. */
export const InfoSheet = ({
  ctrl,
  label,
  title,
  titleIcon,
  narrow,
  card,
  closeOnOverlayTap,
  onClose = () => ctrl.hide(),
  action,
  children,
}: PropsWithChildren<InfoSheetProps>) => {
  const edge = useSafeAreaInsets().bottom || Theme.space16
  const paddingBottom = card ? aligned(32) : edge + (action ? aligned(64) : 0)
  return (
    <BottomSheetModal
      modalController={ctrl}
      label={label}
      adjustToContentHeight
      closeOnOverlayTap={closeOnOverlayTap}
      style={card && styles.card}
      HeaderComponent={<SheetHeader title={title} titleIcon={titleIcon} onClose={onClose} />}
      FloatingComponent={action}
      renderer={() => (
        <View style={[styles.body, narrow && styles.narrow, { paddingBottom }]}>{children}</View>
      )}
    />
  )
}

const { aligned } = Theme

const styles = StyleSheet.create({
  card: {
    marginHorizontal: Theme.space8,
    marginBottom: aligned(42),
    borderRadius: aligned(12),
    borderTopStartRadius: aligned(12),
    borderTopEndRadius: aligned(12),
  },
  body: { gap: Theme.space16, paddingTop: Theme.space8, paddingHorizontal: Theme.space16 },
  narrow: { paddingHorizontal: aligned(34) },
})
