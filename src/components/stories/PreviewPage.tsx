import type { ReactNode } from 'react'
import { type LayoutChangeEvent, StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { textScale } from '../../elements/AppText'
import { GradientOverlay } from '../../elements/GradientOverlay'
import { Theme } from '../../utils/theme'
import { useIsOnTop } from '../navigation/useIsOnTop'
import { TapHalves, type TapHalvesProps } from './TapHalves'

const { aligned } = Theme

/** The header grows with its texts, and stays readable. */
const textGrowth = Math.max(1, textScale())

/** How a page of a viewer looks and what it answers to. */
export interface PreviewLook {
  /** Otherwise it stands in a frame on another screen. */
  fullScreen?: boolean
  /** Whether taps lead anywhere. In a preview they only explain that it is one. */
  headerTouchable?: boolean
  onClose?: () => unknown
}

interface PreviewPageProps extends Pick<PreviewLook, 'fullScreen'> {
  /** The picture or the video, behind everything else. */
  media: ReactNode
  header?: ReactNode
  /** Stands at the bottom, clear of the phone's own bar. */
  footer?: ReactNode
  /** Where taps on the page lead. */
  taps?: TapHalvesProps | false
  onLayout?: (event: LayoutChangeEvent) => void
}

/** What stories and advertisements are shown on: white on dark, and the header readable on any picture. */
export const PreviewPage = ({ fullScreen, media, header, footer, taps, onLayout }: PreviewPageProps) => {
  const { top, bottom } = useSafeAreaInsets()
  const isOnTop = useIsOnTop()
  return (
    <View onLayout={onLayout} style={[styles.page, !fullScreen && styles.framed]}>
      {fullScreen && isOnTop && <StatusBar barStyle="light-content" />}
      {media}
      <GradientOverlay
        style={[
          styles.shade,
          { height: aligned(fullScreen ? 100 : 90) * textGrowth + (fullScreen ? top : 0) },
        ]}
      />
      {taps && <TapHalves {...taps} />}
      <View style={[styles.footer, fullScreen && { bottom }]}>{footer}</View>
      {header}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: Theme.mainDark },
  framed: { borderRadius: Theme.space12 },
  shade: { position: 'absolute', top: 0, start: 0, end: 0, pointerEvents: 'none' },
  footer: { position: 'absolute', bottom: 0, start: 0, end: 0, pointerEvents: 'box-none' },
})
