import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { CachedPicture } from '../../elements/CachedPicture'
import { Theme } from '../../utils/theme'

/** The other side's picture, so faint that every text on it can be read. */
export const CallBackground = ({ picture, children }: PropsWithChildren<{ picture: string }>) => (
  <View style={styles.page}>
    {picture !== '' && (
      <View aria-hidden style={styles.frame}>
        <View style={styles.picture}>
          <CachedPicture source={{ uri: picture }} fit="cover" blurRadius={5} />
        </View>
        <View style={styles.shade} />
      </View>
    )}
    {children}
  </View>
)

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Theme.bgColorDarkGray },
  frame: { ...StyleSheet.absoluteFill, overflow: 'hidden' },
  // A blurred edge shows what lies behind it.
  picture: { position: 'absolute', top: -20, bottom: -20, left: -20, right: -20 },
  shade: { ...StyleSheet.absoluteFill, backgroundColor: 'rgba(0, 0, 0, 0.45)' },
})
