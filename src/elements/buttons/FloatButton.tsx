import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { Theme } from '../../utils/theme'
import { useSnackAbove } from '../snackPlace'
import { Button, type ButtonProps } from './Button'
import { ExplainsWhenIdle } from './ExplainsWhenIdle'
import { wideButton } from './wideButton'

const { aligned } = Theme

const BOTTOM = aligned(50)
const GAP = Theme.space10

interface FloatButtonProps extends ButtonProps {
  /** What a press tells while the button is disabled. */
  onIdlePress?: () => void
}

/** The main action of a form, over the bottom of its screen. Another one may stand below it. */
export const FloatButton = ({ onIdlePress, children, ...button }: PropsWithChildren<FloatButtonProps>) => {
  const { height } = wideButton.shape
  useSnackAbove(BOTTOM + (children ? 2 * height + GAP : height))
  return (
    <View style={styles.place}>
      <ExplainsWhenIdle explain={button.disabled && !button.loading ? onIdlePress : undefined}>
        <Button {...button} />
      </ExplainsWhenIdle>
      {children}
    </View>
  )
}

const styles = StyleSheet.create({
  place: {
    position: 'absolute',
    bottom: 0,
    start: 0,
    end: 0,
    gap: GAP,
    paddingTop: GAP,
    paddingBottom: BOTTOM,
    paddingHorizontal: aligned(15),
    backgroundColor: Theme.bgColor,
  },
})
