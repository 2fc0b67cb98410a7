import type { ReactNode } from 'react'
import { type LayoutChangeEvent, StatusBar, StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Theme } from '../../utils/theme'
import { useIsOnTop } from '../navigation/useIsOnTop'
import { TapHalves, type TapHalvesProps } from './TapHalves'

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

/** What stories and advertisements are shown on: white on dark. */
export const PreviewPage = ({ fullScreen, media, header, footer, taps, onLayout }: PreviewPageProps) => {
  const { bottom } = useSafeAreaInsets()
  const isOnTop = useIsOnTop()
  return (
    <View onLayout={onLayout} style={[styles.page, !fullScreen && styles.framed]}>
      {fullScreen && isOnTop && <StatusBar barStyle="light-content" />}
      {media}
      {taps && <TapHalves {...taps} />}
      <View style={[styles.footer, fullScreen && { bottom }]}>{footer}</View>
      {header}
    </View>
  )
}

const styles = StyleSheet.create({
  page: { flex: 1, overflow: 'hidden', backgroundColor: Theme.mainDark },
  framed: { borderRadius: Theme.space12 },
  footer: { position: 'absolute', bottom: 0, start: 0, end: 0, pointerEvents: 'box-none' },
})
