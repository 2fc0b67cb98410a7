/*
 * Builds one wrapping, centred row of small labels: first what the space is, then its brands. The
 * first part comes from the profession or the categories, cleaned of blanks and repeats. A brand
 * becomes a link only if it has another space to lead to; otherwise it is the same label without a
 * touch. Both parts share `Label`, so links and plain labels look alike.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Touchable } from '../../elements/Touchable'
import type { Space } from '../../models/spaces/Space'
import { Theme } from '../../utils/theme'

const { aligned } = Theme

/** What a space says it is, and its brands, which lead to their own pages. */
export const SpacePageLabels = observer(({ space }: { space: Space }) => {
  // A self-employed space has one profession, any other a list of categories. The names serve as
  // keys below, so the Set must drop repeats first: 'Bakery', 'Bakery', ' ' leaves one label, as
  // the blank one is skipped after trimming.
  const kinds = space.isSelfEmployed ? [space.profession] : space.categories.list.map(({ name }) => name)
  return (
    <View style={styles.row}>
      {[...new Set(kinds)].map(kind => !!kind.trim() && <Label key={kind} text={kind} />)}
      {space.brands.list.map(({ id, shortName, spaceId }) => {
        // A brand without a name is not drawn at all. One without a space, or whose space is the
        // one already open, stays plain text, since a press would lead nowhere new. The prefix in
        // the key keeps a brand id from clashing with a kind of the same text.
        if (!shortName || !spaceId || spaceId === space.id)
          return !!shortName && <Label key={`brand ${id}`} text={shortName} />
        return (
          <Touchable
            key={`brand ${id}`}
            accessibilityRole="link"
            hitSlop={LINK_TOUCH_AREA}
            style={styles.link}
            onPress={() => appProvider.application.navigateToSpaceScreen(spaceId)}
          >
            <Label text={shortName} />
          </Touchable>
        )
      })}
    </View>
  )
})

const Label = ({ text }: { text: string }) => (
  <View style={styles.label}>
    <AppText size={12} lineHeight={16} color={Theme.darkGreyColor} style={styles.text}>
      {text}
    </AppText>
  </View>
)

/** Nothing is pressed above the labels, and the status is not far below. */
const LINK_TOUCH_AREA = { top: aligned(12), bottom: aligned(6) }

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: aligned(6) },
  link: { maxWidth: '100%' },
  /** A profession may be a whole sentence. */
  label: {
    maxWidth: '100%',
    minHeight: aligned(26),
    justifyContent: 'center',
    paddingVertical: aligned(5),
    paddingHorizontal: Theme.space10,
    borderRadius: aligned(13),
    backgroundColor: Theme.bg2GrayColor,
  },
  text: { textAlign: 'center' },
})
