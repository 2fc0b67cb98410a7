/*
 * Lists the groups of interests, each with its name, a picture where there is one, and a chip for
 * each interest. A press on a chip flips the choice in the model, and the observers draw it again.
 * While the selector is blocked, chips not yet chosen are disabled but the chosen ones still
 * react, so the user can give one up to choose another.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { Decoration } from '../../elements/Decoration'
import { hitSlopAround, Touchable } from '../../elements/Touchable'
import type { Interest } from '../../models/account/InterestGroup'
import type { InterestGroups } from '../../models/account/InterestGroups'
import { ImageAssets } from '../../utils/imageAssets'
import { nameCapitals } from '../../utils/nameCapitals'
import { withShadow } from '../../utils/shadows'
import { Theme } from '../../utils/theme'

/**
 * The keys are those of the groups, not their shown names. A group whose key is missing here
 * appears with its name alone.
 */
const emojis: Record<string, number> = {
  'interest_groups.active': ImageAssets.lifestyle_emoji,
  'interest_groups.business': ImageAssets.business_emoji,
  'interest_groups.family.relationships': ImageAssets.family_emoji,
  'interest_groups.hobby': ImageAssets.hobby_emoji,
  'interest_groups.leisure': ImageAssets.leisure_emoji,
  'interest_groups.self.development': ImageAssets.self_emoji,
}

/** All interests by their group. */
export const InterestsSelector = observer(({ interestGroups }: { interestGroups: InterestGroups }) => (
  <View style={styles.groups}>
    {interestGroups.list.map(({ id, key, name, interests }) => (
      <View key={id} style={styles.group}>
        <View style={styles.heading}>
          <AppText role="heading" weight="600" style={nameCapitals('uppercase')}>
            {name}
          </AppText>
          {emojis[key] && <Decoration source={emojis[key]} style={styles.emoji} />}
        </View>
        <View style={styles.chips}>
          {interests.map(interest => (
            <Chip
              key={interest.id}
              interest={interest}
              disabled={interestGroups.selectorIsBlocked && !interest.select}
            />
          ))}
        </View>
      </View>
    ))}
  </View>
))

/**
 * An observer of its own, so that a press need not draw the whole list again: while the selector
 * is not blocked, the list does not read `select`, and only the chip does.
 */
const Chip = observer(({ interest, disabled }: { interest: Interest; disabled: boolean }) => (
  <Touchable
    role="checkbox"
    aria-checked={interest.select}
    disabled={disabled}
    hitSlop={hitSlopAround(undefined, aligned(32))}
    onPress={() => interest.setSelected(!interest.select)}
    style={[styles.chip, interest.select && styles.selected, disabled && styles.disabled]}
  >
    <AppText weight="500" color={interest.select ? Theme.bgColor : Theme.textDarkBlueH900}>
      {interest.name}
    </AppText>
  </Touchable>
))

const { aligned } = Theme

/**
 * A chip has a least height and no fixed one, and is never wider than its line, so a long name
 * wraps inside it. `selected` comes after `chip` in the style list, which lets its background win.
 */
const styles = StyleSheet.create({
  groups: { gap: Theme.space24 },
  group: { gap: Theme.space12 },
  heading: { flexDirection: 'row', alignItems: 'center', gap: Theme.space8 },
  emoji: { width: aligned(20), height: aligned(20) },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: Theme.space12 },
  chip: withShadow(
    {
      maxWidth: '100%',
      minHeight: aligned(32),
      justifyContent: 'center',
      paddingVertical: aligned(6),
      paddingHorizontal: Theme.space14,
      borderRadius: aligned(16),
      backgroundColor: Theme.bgColor,
    },
    { color: Theme.lightGrayColor },
  ),
  selected: { backgroundColor: Theme.textDarkBlueH900 },
  disabled: { opacity: 0.5 },
})
