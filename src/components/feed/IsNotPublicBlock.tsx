/*
 * Draws a lock with a title and a description, centred in about one screen of space.
 */
import { Image, StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { strings } from '../../translations'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'

/** Stands in place of what somebody shows to few people only. */
export const IsNotPublicBlock = () => (
  <View style={styles.block}>
    <Image source={ImageAssets.lock} style={styles.lock} />
    <AppText size={16} weight="600" lineHeight={19} style={[styles.text, styles.title]}>
      {strings('profile.private')}
    </AppText>
    <AppText size={16} weight="400" lineHeight={21} style={styles.text}>
      {strings('profile.private.description')}
    </AppText>
  </View>
)

/**
 * Declared below the component but above the styles: the styles call it while the module loads, so
 * it has to stay above them.
 */
const { aligned } = Theme

/**
 * The bottom margin is what minHeight leaves out, so both fill one window: with a window of 800
 * and aligned(100) giving 100, 700 + 100.
 */
const styles = StyleSheet.create({
  block: {
    minHeight: Theme.windowHeight - aligned(100),
    marginBottom: aligned(100),
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: aligned(44),
  },
  lock: { width: aligned(68), height: aligned(68) },
  text: { textAlign: 'center' },
  title: { marginTop: aligned(12), marginBottom: aligned(7) },
})
