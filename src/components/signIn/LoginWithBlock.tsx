/*
 * Draws a full-width sign-in button with a picture at its start edge and a centred label; the
 * press handler and the waiting state come from the parent.
 */
import { type ImageRequireSource, StyleSheet } from 'react-native'
import { Decoration } from '../../elements/Decoration'
import { FittedText } from '../../elements/FittedText'
import { Touchable } from '../../elements/Touchable'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

interface LoginWithBlockProps {
  text: string
  imageSource: ImageRequireSource
  onPress: () => unknown
  /**
   * While true, the button is disabled and marked busy; left out, it is undefined, which Boolean()
   * turns into a plain false for aria-busy.
   */
  loading?: boolean
}

/** One way to sign in. */
export const LoginWithBlock = ({ text, imageSource, onPress, loading }: LoginWithBlockProps) => (
  <Touchable disabled={loading} aria-busy={Boolean(loading)} style={styles.button} onPress={onPress}>
    <Decoration source={imageSource} style={styles.logo} />
    <FittedText font="button" weight="500" style={styles.text}>
      {text}
    </FittedText>
  </Touchable>
)

/**
 * The logo is positioned absolutely and takes no room in the row, so the label centres on the
 * whole button. Equal padding on both sides keeps that centre true.
 */
const styles = StyleSheet.create({
  button: {
    width: '100%',
    minHeight: aligned(44),
    paddingVertical: aligned(6),
    paddingHorizontal: aligned(48),
    borderRadius: aligned(15),
    backgroundColor: Theme.bg2GrayColor,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
  },
  logo: { position: 'absolute', start: Theme.space16, width: aligned(20), height: aligned(20) },
  text: { textAlign: 'center' },
})
