/*
 * Draws the visibility of the user's page as a switch, with a spinner while the answer is unknown
 * or awaited. A press goes to the application, which makes the change; the component itself keeps
 * only whether that call is still running. What stands beside the switch follows from the profile:
 * an info button while the user is hidden, a clock while they are shown with an end.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { iconLabel } from '../../elements/iconLabel'
import { Spinner } from '../../elements/Spinner'
import { SwitchMark } from '../../elements/SwitchMark'
import { Touchable } from '../../elements/Touchable'
import { useLasting } from '../../elements/useLasting'
import { strings } from '../../translations'
import { animateNextLayout } from '../../utils/animateNextLayout'
import { Theme } from '../../utils/theme'
import { mapButtonBox } from '../map/mapButtonBox'

const { aligned } = Theme

interface ProfilePublicSelectorProps {
  /** A row of a menu, in place of a pill that lies on a map. */
  fullWidth?: boolean
}

/** Shows the user on the map or hides them, and tells for how long others still see them. */
export const ProfilePublicSelector = observer(({ fullWidth }: ProfilePublicSelectorProps) => {
  const { model, onChangePublicSelectorWithLocationCheck, showMakeProfilePublicModal } =
    appProvider.application
  // The timer is only fetched here. Its `clock` is read further down, and only when the page is
  // visible and has an end, so a tick redraws the switch in that case alone.
  const { isVisibilityAwaited, isVisibleInMap, space, profileSpaceId, publicProfileTimer } = model.profile
  const [isLocating, setLocating] = useState(false)
  const isSlow = useLasting(isVisibilityAwaited)
  // An id of '1' with no page yet gives true, and the page's arrival turns it false. An empty id
  // means there is no page to wait for, so the mark is drawn at once.
  const isUnknown = !space && profileSpaceId !== ''
  const toggle = async () => {
    // Asked for before the state changes, because it is the layout that follows which is to be
    // animated.
    animateNextLayout()
    setLocating(true)
    // `finally` lowers the flag after a failure too; otherwise the spinner would stay in place of
    // the mark.
    await onChangePublicSelectorWithLocationCheck().finally(() => setLocating(false))
  }
  return (
    <View style={[styles.row, fullWidth ? styles.wide : styles.pill]}>
      <Touchable role="switch" aria-checked={isVisibleInMap} onPress={toggle} style={styles.switch}>
        {isUnknown || isLocating || isSlow ? (
          <Spinner aria-hidden style={styles.spinner} />
        ) : (
          <SwitchMark on={isVisibleInMap} />
        )}
        <AppText numberOfLines={1} maxFontSizeMultiplier={1.2} weight="500" style={styles.label}>
          {strings('profile.map.view')}
        </AppText>
      </Touchable>
      {!isVisibleInMap && (
        <Touchable
          aria-label={iconLabel('infoRound')}
          onPress={() => showMakeProfilePublicModal()}
          style={styles.info}
        >
          <Icon name="infoRound" size={aligned(20)} color={Theme.grayIconColor} />
        </Touchable>
      )}
      {isVisibleInMap && !!space?.enabledUntil && (
        <View style={styles.rest}>
          <Icon name="clock" size={aligned(16)} color={Theme.tintColor} />
          <AppText maxFontSizeMultiplier={1.2} weight="500" color={Theme.tintColor} style={styles.time}>
            {publicProfileTimer.clock}
          </AppText>
        </View>
      )}
    </View>
  )
})

/**
 * In `pill` the width has to come after the spread, so that 'auto' replaces any width of the map
 * button, and the radius of 20 is half the height of 40, which rounds the ends. The label may
 * shrink and is cut to one line in a narrow place. Tabular digits keep the clock from changing
 * width as it counts.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', height: aligned(40) },
  pill: { ...mapButtonBox, width: 'auto', borderRadius: aligned(20), paddingHorizontal: aligned(6) },
  wide: { width: '100%', justifyContent: 'space-between' },
  switch: {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    height: aligned(40),
    gap: Theme.space8,
    paddingHorizontal: aligned(5),
  },
  spinner: { width: aligned(36) },
  label: { flexShrink: 1 },
  info: { width: aligned(44), height: aligned(40), alignItems: 'center', justifyContent: 'center' },
  rest: { flexDirection: 'row', alignItems: 'center', gap: aligned(4), paddingHorizontal: aligned(5) },
  time: { fontVariant: ['tabular-nums'] },
})
