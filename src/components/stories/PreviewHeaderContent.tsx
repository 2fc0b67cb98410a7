import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { AppText } from '../../elements/AppText'
import { GradientOverlay } from '../../elements/GradientOverlay'
import { Icon } from '../../elements/Icon'
import { Touchable } from '../../elements/Touchable'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { withValue } from '../../translations/withMark'
import { Theme } from '../../utils/theme'
import { SpaceAvatar } from '../spaces/SpaceAvatar'
import { overPicture } from './overPicture'

const { aligned } = Theme
const WHITE = Theme.bgColor

/** The name and the count stand close together, so their touch areas reach away from each other. */
const ABOVE = { top: aligned(24) }
const BELOW = { bottom: aligned(28), left: aligned(12), right: aligned(12) }

interface PreviewHeaderContentProps {
  space: Space
  /** Stands under the name. */
  viewsLabel: string
  /** How many have seen it; none are not mentioned. */
  views?: number
  disableViews?: boolean
  avatarOnPress: () => unknown
  onCurrentViewsPress?: () => unknown
  /** Not for what nothing can be done about. */
  onMenuPress?: () => unknown
  onClosePress?: () => unknown
  /** Otherwise every tap only explains that this is a preview. */
  touchable?: boolean
  showPreviewOnclickSnack: () => unknown
  fullScreen?: boolean
}

/** Whose story or advertisement it is, with what can be done about it. */
export const PreviewHeaderContent = observer((props: PreviewHeaderContentProps) => {
  const { space, viewsLabel, views, avatarOnPress, touchable, fullScreen } = props
  const insets = useSafeAreaInsets()
  const top = aligned(8) + (fullScreen ? insets.top : 0)
  const tap = (action?: () => unknown) => (touchable ? action : props.showPreviewOnclickSnack)
  return (
    <View style={[styles.header, { top }]}>
      <GradientOverlay locations={[0.6, 1]} style={[styles.shade, { top: -top }]} />
      {/* The name beside it is the same button to a screen reader. */}
      <Touchable aria-hidden focusable={false} onPress={tap(avatarOnPress)}>
        <SpaceAvatar space={space} size="medium" />
      </Touchable>
      <View style={styles.about}>
        <Touchable hitSlop={ABOVE} onPress={tap(avatarOnPress)} style={styles.name}>
          <AppText numberOfLines={2} size={16} lineHeight={20} weight="600" color={WHITE} style={overPicture}>
            {space.name}
          </AppText>
        </Touchable>
        <View style={styles.facts}>
          <AppText size={12} lineHeight={16} color={WHITE} style={overPicture}>
            {viewsLabel}
          </AppText>
          {!!views && (
            <Touchable
              disabled={touchable && props.disableViews}
              aria-label={withValue(strings('common.views'), views)}
              hitSlop={BELOW}
              onPress={tap(props.onCurrentViewsPress)}
              style={styles.views}
            >
              <Icon name="faEye" size={aligned(14)} color={WHITE} style={overPicture} />
              <AppText size={12} lineHeight={16} color={WHITE} style={overPicture}>
                {views}
              </AppText>
            </Touchable>
          )}
        </View>
      </View>
      {props.onMenuPress && (
        <Icon
          name="ellipsis"
          size={aligned(17)}
          color={WHITE}
          style={overPicture}
          onPress={tap(props.onMenuPress)}
        />
      )}
      <Icon
        name="close"
        size={aligned(18)}
        color={WHITE}
        style={overPicture}
        onPress={tap(props.onClosePress) ?? (() => {})}
      />
    </View>
  )
})

const styles = StyleSheet.create({
  header: {
    position: 'absolute',
    start: 0,
    end: 0,
    flexDirection: 'row',
    alignItems: 'center',
    gap: aligned(27),
    paddingTop: aligned(14),
    paddingHorizontal: Theme.screenWidthPadding,
  },
  /** White is readable on any picture, however high the header has grown with its texts. */
  shade: { position: 'absolute', bottom: '-55%', start: 0, end: 0, pointerEvents: 'none' },
  about: { flex: 1, marginStart: aligned(10) - aligned(27), gap: aligned(2), alignItems: 'flex-start' },
  // A long word would make it wider.
  name: { maxWidth: '100%' },
  facts: { flexDirection: 'row', flexWrap: 'wrap', columnGap: aligned(10) },
  views: { flexDirection: 'row', alignItems: 'center', gap: aligned(4) },
})
