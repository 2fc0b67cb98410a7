/*
 * Shows the chosen interests as badges under a heading, and follows the choice as an observer.
 * Removing a badge unselects the interest itself, so the change is made in the shared model and
 * not in a copy here. Without a choice nothing is drawn, not even the heading.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { BrandBadge } from '../../elements/BrandBadge'
import type { InterestGroups } from '../../models/account/InterestGroups'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** What the user has chosen. Each can be taken back. */
export const Interests = observer(({ ctrl }: { ctrl: InterestGroups }) =>
  ctrl.selected.length ? (
    <View>
      <AppText weight="500">{strings('common.interests')}</AppText>
      <View style={styles.chips}>
        {ctrl.selected.map(interest => (
          <BrandBadge
            key={interest.id}
            isCategory
            isLast
            item={interest}
            removeBrand={() => interest.setSelected(false)}
          />
        ))}
      </View>
    </View>
  ) : null,
)

/**
 * The gap parts badges side by side as well as the lines they wrap into.
 */
const styles = StyleSheet.create({
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: Theme.aligned(6), paddingTop: Theme.aligned(6) },
})
