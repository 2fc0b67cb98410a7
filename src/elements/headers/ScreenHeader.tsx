/*
 * Lays out a header as a left item, a title that takes the free room, and a right item. A function
 * given for the title or the right side draws that part itself; plain values go to
 * `DefaultTitleRenderer` or `HeaderIconItem`. A side without an item gets a blank view, so that
 * the title keeps its place.
 */
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { Theme } from '../../utils/theme'
import { HeaderIconItem, type HeaderItem } from './HeaderIconItem'
import { DefaultTitleRenderer, type TitleAppearance } from './HeaderTitle'

const { aligned } = Theme

const TOP = aligned(12)

export interface ScreenHeaderProps {
  left?: HeaderItem
  right?: HeaderItem | (() => ReactNode)
  /** A text, a line for each of several texts, or what fills the title's whole room. */
  title?: string | string[] | (() => ReactNode)
  /**
   * Goes unused when the title is a function or an array.
   */
  subtitle?: ReactNode
  titleAppearance?: TitleAppearance
  centered?: boolean
  withBottomShadow?: boolean
  /** The screen keeps clear of the status bar already. */
  usedSafeArea?: boolean
  style?: StyleProp<ViewStyle>
}

/**
 * As an observer it also redraws when observable values read inside the `title` or `right`
 * functions change, since both are called during its render.
 */
export const ScreenHeader = observer((props: ScreenHeaderProps) => {
  const statusBar = useSafeAreaInsets().top
  const { left, right, title = '', subtitle, titleAppearance = 'singleLine', centered } = props
  // True for 'dualLine' with a subtitle, for instance; a single-line title never needs the spacer.
  const withSpacer = titleAppearance !== 'singleLine' && Boolean(subtitle)
  // The order of styles matters: with an inset of 47 the top padding becomes 47 + `TOP` in place
  // of `TOP` alone, and the caller's style overrides them all.
  return (
    <View
      style={[
        styles.header,
        !props.usedSafeArea && { paddingTop: statusBar + TOP },
        props.withBottomShadow && styles.shadow,
        props.style,
      ]}
    >
      {left ? (
        <HeaderIconItem style={styles.left} {...left} withSpacer={withSpacer} />
      ) : (
        <View style={styles.empty} />
      )}
      <View style={[styles.title, centered && styles.centered]}>
        {typeof title === 'function' ? (
          title()
        ) : (
          <DefaultTitleRenderer
            title={title}
            subTitle={subtitle}
            centered={centered}
            titleAppearance={titleAppearance}
          />
        )}
      </View>
      {typeof right === 'function' ? (
        right()
      ) : right ? (
        <HeaderIconItem style={styles.right} {...right} withSpacer={withSpacer} />
      ) : (
        <View style={styles.empty} />
      )}
    </View>
  )
})

/**
 * The base look of both side icons. An item that brings its own `style` loses all of it, as the
 * item's props are spread later.
 */
const glyph: TextStyle = { fontSize: aligned(18), color: Theme.mainDark }

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    paddingTop: TOP,
    paddingBottom: aligned(12),
    paddingHorizontal: Theme.screenWidthPadding,
    backgroundColor: Theme.bgColor,
  },
  shadow: {
    borderWidth: 1,
    borderColor: Theme.bgColor,
    shadowColor: Theme.grayIconColor,
    shadowOffset: { width: 0, height: aligned(12) },
    shadowRadius: aligned(10),
    shadowOpacity: 0.1,
    elevation: aligned(15),
  },
  title: { flex: 1, zIndex: 1 },
  centered: { alignItems: 'center' },
  empty: { width: aligned(30) },
  left: { ...glyph, alignSelf: 'flex-start' },
  right: { ...glyph, alignSelf: 'flex-end' },
})
