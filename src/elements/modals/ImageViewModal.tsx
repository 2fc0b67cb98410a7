/*
 * Shows the picture at `uri` on a black screen that fades in and out, fitted whole into the space
 * within the safe area. The close button comes after the picture in the tree and therefore lies
 * over it. Pressing it calls `hide` on the controller passed in, without handing on the press
 * event.
 */
import { StyleSheet, View } from 'react-native'
import type { ModalController } from '../../models/kit/ModalController'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { FastImageWithIndicator } from '../FastImageWithIndicator'
import { HeaderIconItem } from '../headers/HeaderIconItem'
import { Screen } from '../Screen'
import { Fading } from './Arriving'

/** One picture on the whole screen. */
export const ImageViewModal = ({ ctrl, uri }: { ctrl: ModalController; uri: string }) => (
  <Fading>
    <Screen safearea style={styles.screen}>
      <View role="dialog" aria-modal aria-label={strings('common.photo')} style={styles.content}>
        <FastImageWithIndicator source={{ uri }} resizeMode="contain" style={StyleSheet.absoluteFill} />
        <View style={styles.close}>
          <HeaderIconItem
            icon="close"
            color={Theme.bgColor}
            style={styles.glyph}
            onPress={() => ctrl.hide()}
          />
        </View>
      </View>
    </Screen>
  </Fading>
)

/**
 * `content` has to fill the screen, because the picture is positioned absolutely and adds no
 * height of its own.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: Theme.bgBlackColor },
  content: { flex: 1 },
  close: { position: 'absolute', top: Theme.space16, end: Theme.screenWidthPadding },
  glyph: { fontSize: Theme.fontSize18, textAlign: 'center' },
})
