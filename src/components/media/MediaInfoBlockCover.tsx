/*
 * Draws two rows of three tiles over a phone background, purely as decoration, so screen readers
 * are told to skip it. The tiles are plain views, and which of them look chosen is fixed here.
 */
import { StyleSheet, View } from 'react-native'
import { Decoration } from '../../elements/Decoration'
import { ImageAssets } from '../../utils/imageAssets'
import { Theme } from '../../utils/theme'
import { MediaSquare } from './MediaSquare'

/** A phone's gallery with some pictures chosen. */
export const MediaInfoBlockCover = () => (
  <View aria-hidden style={styles.phone}>
    <Decoration source={ImageAssets.top_phone_background} style={StyleSheet.absoluteFill} contentFit="fill" />
    <View style={styles.row}>
      <MediaSquare selected />
      <MediaSquare selected />
      <MediaSquare style={styles.narrow} />
    </View>
    <View style={[styles.row, styles.second]}>
      <MediaSquare style={styles.narrow} />
      <MediaSquare />
      <MediaSquare selected />
    </View>
  </View>
)

const { aligned } = Theme

/**
 * Either row is 76 + 76 + 74 wide with two gaps of 2, so 230 in all. The heights add up to 52 + 76
 * + 2 + 76 = 206, and the hidden overflow cuts the last 6 off the lower tiles.
 */
const styles = StyleSheet.create({
  phone: { height: aligned(200), overflow: 'hidden', paddingTop: aligned(52), gap: aligned(2) },
  row: { flexDirection: 'row', marginHorizontal: aligned(38), gap: aligned(2) },
  second: { start: aligned(2) },
  narrow: { width: aligned(74) },
})
