/*
 * Wraps the general input as a search field with a button that clears it. The block measures
 * itself on layout and drops the placeholder when it is too narrow, while the label stays the
 * same. The text lives in the field that the caller passes in, and clearing is left to the
 * caller's handler.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native'
import type { ProxyField } from '../../models/kit/ProxyField'
import { strings } from '../../translations'
import { convertWidthToPercent } from '../../utils/format'
import { Theme } from '../../utils/theme'
import { Icon } from '../Icon'
import { Touchable } from '../Touchable'
import { FormInputBlock } from './FormInputBlock'

interface Props {
  searchField: ProxyField
  /**
   * One tap can call this twice, as the finger comes down and again when the press completes, so a
   * repeated call must do no harm.
   */
  onSearchClear: () => void
  disableAnimation?: boolean
  autofocus?: boolean
  /** The user cancelled the search. */
  onHitBocksClick?: () => void
}

/** Below this share of the window's width there is no room for the placeholder. */
const SHORT = 35

/** The search input above a list. */
export const SpacesSearchBlock = observer(({ searchField, onSearchClear, ...rest }: Props) => {
  const [isShort, setShort] = useState(false)
  // The share is rounded before the strict comparison. In a window 400 wide, a block of 120 takes
  // 30 percent and is short; one of 139 takes 34.75, rounds to 35 and keeps its placeholder.
  const onLayout = ({ nativeEvent }: LayoutChangeEvent) =>
    setShort(Math.round(convertWidthToPercent(Theme.windowWidth, nativeEvent.layout.width)) < SHORT)
  return (
    <View style={styles.block} onLayout={onLayout}>
      <FormInputBlock
        {...rest}
        type="search"
        field={searchField}
        label={strings('common.search')}
        placeholder={isShort ? '' : strings('common.search')}
        inputStyle={styles.input}
        renderIconBlock={() => (
          // The search is cleared as the finger comes down. Screen readers only know whole presses.
          <Touchable
            hitSlop={Theme.smallElementsHitSlop}
            aria-label={strings('common.reset')}
            delayPressIn={0}
            onPressIn={onSearchClear}
            onPress={onSearchClear}
          >
            <Icon name="close_in_circle" size={Theme.fontSize18} color={Theme.grayIconColor} />
          </Touchable>
        )}
      />
    </View>
  )
})

/**
 * Needed before the styles, which are computed as the module loads; the component above reads them
 * later, when it renders.
 */
const { aligned } = Theme

const styles = StyleSheet.create({
  block: { flex: 1 },
  input: {
    height: aligned(36),
    borderColor: Theme.bg2GrayColor,
    backgroundColor: Theme.bg2GrayColor,
    fontSize: Theme.fontSize14,
    lineHeight: Theme.fontSize18,
    color: Theme.grayIconColor,
  },
})
