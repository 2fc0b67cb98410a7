/*
 * Draws a small picture of a profile page out of plain views: grey-like lines stand for text, and
 * the switch row is set apart by its size and shadow. Nothing in it reacts to a press or holds
 * state, and `aria-hidden` keeps screen readers from taking the drawn switch for a real one. The
 * few words come from the table of texts, so the picture speaks the user's language, and each is
 * held to one line that shrinks to fit.
 */
import { StyleSheet, View } from 'react-native'
import { FittedText } from '../../elements/FittedText'
import { Icon } from '../../elements/Icon'
import { strings } from '../../translations'
import { withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'

/** The user's own page, on which the switch for the map stands out. */
export const MakeProfilePublicCover = () => (
  <View aria-hidden style={styles.panel}>
    <View style={styles.page}>
      <View style={styles.head}>
        <View style={styles.avatar}>
          <Icon name="user" size={aligned(20)} color={Theme.bgColor} />
        </View>
        <View style={styles.lines}>
          <View style={[styles.line, { width: '70%' }]} />
          <View style={[styles.line, { width: '45%' }]} />
          <View style={[styles.line, { width: '55%' }]} />
        </View>
      </View>
      <View style={styles.promotion}>
        <Icon name="promote" size={aligned(12)} color={Theme.lightPurple} />
        <FittedText numberOfLines={1} size={10} color={Theme.lightPurple}>
          {strings('common.advertising.add')}
        </FittedText>
      </View>
      <View style={styles.switchRow}>
        <FittedText numberOfLines={1} size={13} weight="600">
          {strings('profile.map.view')}
        </FittedText>
        <View style={styles.track}>
          <View style={styles.thumb} />
        </View>
      </View>
      <View style={styles.tabs}>
        <View style={styles.tab}>
          <FittedText numberOfLines={1} size={10} color={Theme.lightPurple}>
            {strings('common.posts')}
          </FittedText>
          <View style={styles.underline} />
        </View>
        <View style={[styles.line, styles.otherTab]} />
        <View style={[styles.line, styles.otherTab]} />
      </View>
    </View>
  </View>
)

/**
 * The component above may use this because it reads it when it renders, after the module has run.
 * The styles below read it at once, so it has to stay before them.
 */
const { aligned } = Theme

/**
 * The panel has a fixed height and cuts off what goes beyond it; with only its top corners round,
 * the page seems to run on below. The negative margins of `switchRow` pull it out over the page's
 * edge, further at the start than at the end. The panel's side padding of 48 must stay larger than
 * the 34 it is pulled by, or the row could be cut. In the switch, a track of 20 less 2 of padding
 * on both sides leaves just the 16 of the thumb, and `flex-end` puts it in the position for on.
 */
const styles = StyleSheet.create({
  panel: {
    height: aligned(200),
    overflow: 'hidden',
    paddingTop: Theme.space24,
    paddingHorizontal: aligned(48),
    borderRadius: Theme.space12,
    backgroundColor: Theme.lightBlueBgColor,
  },
  page: {
    flex: 1,
    gap: Theme.space10,
    padding: Theme.space14,
    borderTopStartRadius: Theme.space14,
    borderTopEndRadius: Theme.space14,
    backgroundColor: Theme.bgColor,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: Theme.space10 },
  avatar: {
    width: aligned(40),
    height: aligned(40),
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: aligned(20),
    backgroundColor: Theme.blueH500Color,
  },
  lines: { flex: 1, gap: aligned(5) },
  line: { height: aligned(6), borderRadius: aligned(3), backgroundColor: Theme.blueH400Color },
  promotion: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: aligned(24),
    gap: aligned(5),
    paddingHorizontal: Theme.space8,
    borderRadius: Theme.space8,
    borderWidth: aligned(1),
    borderColor: Theme.blueH400Color,
  },
  switchRow: withShadow(
    {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      height: aligned(36),
      marginStart: aligned(-34),
      marginEnd: aligned(-4),
      gap: Theme.space8,
      paddingHorizontal: Theme.space12,
      borderRadius: Theme.space10,
      backgroundColor: Theme.bgColor,
    },
    { color: Theme.tintColor },
  ),
  track: {
    width: aligned(34),
    height: aligned(20),
    alignItems: 'flex-end',
    padding: aligned(2),
    borderRadius: aligned(10),
    backgroundColor: Theme.tintColor,
  },
  thumb: {
    width: aligned(16),
    height: aligned(16),
    borderRadius: aligned(8),
    backgroundColor: Theme.bgColor,
  },
  tabs: { flexDirection: 'row', alignItems: 'center', gap: Theme.space14 },
  tab: { gap: aligned(3) },
  underline: { width: aligned(14), height: aligned(2), borderRadius: 1, backgroundColor: Theme.tintColor },
  otherTab: { width: aligned(34) },
})
