import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../../elements/AppText'
import { Icon } from '../../../elements/Icon'
import { Touchable } from '../../../elements/Touchable'
import { strings } from '../../../translations'
import { Theme } from '../../../utils/theme'
import { socialStyles } from './SocialPill'

const { aligned } = Theme

interface LikesBlockProps {
  /** Whose likes these are: a post's or a comment's. */
  item: { liked: boolean; likesCount: number }
  /** A tap on the heart. */
  onToggle: () => unknown
  /** Small and without a frame, as under a comment. */
  lightAppearance?: boolean
  /** A tap beside the heart. */
  onPress?: () => unknown
}

/** A heart that takes and gives back the user's like, and how many there are. */
export const LikesBlock = observer(({ item, onToggle, lightAppearance, onPress }: LikesBlockProps) => {
  const { liked, likesCount: count } = item
  const [likedColor, color] = lightAppearance
    ? [Theme.tintColorOld, Theme.mainDark]
    : [Theme.tintColor, Theme.blueGrayIconColor]

  const number = <AppText style={socialStyles.count}>{count}</AppText>
  return (
    <View style={lightAppearance ? styles.light : [socialStyles.pill, liked && styles.liked]}>
      <Touchable
        aria-label={strings('common.likes')}
        aria-pressed={liked}
        onPress={onToggle}
        hitSlop={HEART_TOUCH_AREA}
        style={styles.heart}
      >
        <Icon name="heart" size={Theme.fontSize18} color={liked ? likedColor : color} />
      </Touchable>
      {onPress ? (
        <Touchable aria-label={`${strings('likes.list')} ${count}`} onPress={onPress} style={styles.count}>
          {number}
        </Touchable>
      ) : (
        number
      )}
    </View>
  )
})

/** The number beside it is a button of its own. */
const HEART_TOUCH_AREA = { top: aligned(8), bottom: aligned(8), left: aligned(12), right: 0 }

const styles = StyleSheet.create({
  light: { flexDirection: 'row', alignItems: 'center' },
  liked: { backgroundColor: Theme.lightPinkH400 },
  heart: { height: aligned(30), justifyContent: 'center', paddingStart: aligned(14) },
  count: { flexGrow: 1, height: aligned(30), justifyContent: 'center', paddingEnd: aligned(14) },
})
