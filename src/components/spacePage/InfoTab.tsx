/*
 * Shows the description of a space and, if the space is the user's own profile space, the
 * interests the user has selected. The two parts are independent, so either can appear without the
 * other. Being an observer, the tab redraws when an observable value it reads changes, such as an
 * edited description.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import type { Space } from '../../models/spaces/Space'
import { strings } from '../../translations'
import { withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'

/** What a space says of itself, and on the user's own page what the user is interested in. */
export const InfoTab = observer(({ space }: { space: Space }) => {
  // These belong to the signed-in user, not to the space passed in, hence the comparison of ids
  // before the interests are drawn.
  const { profileSpaceId, interestGroups } = appProvider.application.model.profile
  // The description of a self-employed person lies on a raised card, that of another space on the
  // plain page. The separator belongs to the description and goes with it. The heading of the
  // interests stays even if none is selected.
  return (
    <View style={styles.tab}>
      {!!space.description && (
        <>
          <View style={space.isSelfEmployed ? styles.card : styles.plain}>
            <AppText lineHeight={20}>{space.description}</AppText>
          </View>
          <View style={styles.separator} />
        </>
      )}
      {space.id === profileSpaceId && (
        <View style={styles.interests}>
          <AppText size={13} color={Theme.grayIconColor} style={styles.heading}>
            {strings('common.interests')}
          </AppText>
          <View style={styles.chips}>
            {interestGroups.selected.map(({ id, name }) => (
              <View key={id} style={styles.chip}>
                <AppText size={13}>{name}</AppText>
              </View>
            ))}
          </View>
        </View>
      )}
    </View>
  )
})

const { aligned } = Theme

/**
 * In `card` the shadow's styles are spread first, so the margin and padding after them hold
 * whatever the helper returns.
 */
const styles = StyleSheet.create({
  tab: { paddingBottom: Theme.space24 },
  card: {
    ...withShadow({ borderRadius: aligned(15), backgroundColor: Theme.bgColor }),
    margin: Theme.space16,
    padding: aligned(15),
  },
  plain: { marginVertical: Theme.space20, marginHorizontal: aligned(15) },
  separator: { height: 1, marginHorizontal: aligned(15), backgroundColor: Theme.bgColorLightGray },
  interests: { padding: aligned(15), gap: Theme.space12 },
  heading: { textTransform: 'uppercase' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', columnGap: aligned(5), rowGap: Theme.space10 },
  chip: {
    paddingVertical: aligned(6),
    paddingHorizontal: Theme.space10,
    borderRadius: Theme.space10,
    backgroundColor: Theme.lightGrayColor,
  },
})
