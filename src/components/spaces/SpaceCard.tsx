/*
 * Draws a space as a card in one of two looks, chosen by the type that the parent passes and not
 * by the space itself. SpaceCardWrapper lays the ground and fixes the height, and the parts stack
 * on it from top to bottom: head, labels, description, counters. The head and the middle open the
 * space's page, while the labels scroll and the counters handle their own presses. For a banned
 * space the head stays and the details go.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Touchable } from '../../elements/Touchable'
import type { Space } from '../../models/spaces/Space'
import { Theme } from '../../utils/theme'
import { AvatarWithHighlights } from './AvatarWithHighlights'
import { SpaceCardWrapper } from './SpaceCardWrapper'
import { SpaceLabels } from './SpaceLabels'
import { SpaceOrProfileStatsView } from './SpaceOrProfileStatsView'

const { aligned } = Theme

interface SpaceCardProps {
  space: Space
  /** How the card looks, whatever the space is. */
  type: SpaceType
}

/** A person or a place that is worth a look. */
export const SpaceCard = observer(({ space, type }: SpaceCardProps) => {
  const isProfile = type === SpaceType.SelfEmployed
  const { name, alias, description, profession, categories, brands, isBanned } = space
  // Shared by the head and the middle part, which are two touchables because the strip of labels
  // between them has to take its own gestures.
  const open = () => appProvider.application.navigateToSpaceScreen(space.id)
  // Light text needs the cover behind it. The condition has to match the one in SpaceCardWrapper,
  // which draws a cover for the community look alone; a person's card keeps dark text even if the
  // space has a cover.
  const [nameColor, aliasColor] =
    !isProfile && space.cover ? [Theme.bgColor, Theme.bgColor] : [Theme.mainDark, Theme.darkGreyColor]
  // Categories or the profession come first, then the brands. Four categories and one brand give
  // five labels; a blank profession without brands gives none, and the strip is left out.
  const labels = [
    ...(isProfile ? [profession] : categories.list.map(category => category.name)),
    ...brands.list.map(({ shortName }) => shortName),
  ].filter(label => label.trim())

  // The middle touchable stays even when it holds no text: it fills the free height, which keeps
  // the counters at the bottom and the empty area pressable.
  return (
    <SpaceCardWrapper space={space} type={type}>
      <Touchable
        aria-label={[name, alias && `@${alias}`].filter(Boolean).join(', ')}
        onPress={open}
        style={isProfile ? styles.personHead : styles.communityHead}
      >
        <View style={[styles.avatar, !isProfile && styles.communityAvatar]}>
          <AvatarWithHighlights space={space} isProfile={isProfile} />
        </View>
        <AppText
          allowFontScaling={false}
          numberOfLines={alias ? 1 : 2}
          size={18}
          weight="700"
          lineHeight={22}
          color={nameColor}
          style={styles.name}
        >
          {name}
        </AppText>
        {!!alias && (
          <AppText
            allowFontScaling={false}
            numberOfLines={2}
            size={13}
            lineHeight={16}
            color={aliasColor}
            style={styles.alias}
          >
            {`@${alias}`}
          </AppText>
        )}
      </Touchable>
      {!isBanned && !!labels.length && <SpaceLabels labels={labels} />}
      <Touchable accessible={false} role="none" focusable={false} onPress={open} style={styles.rest}>
        {!isBanned && !isProfile && (
          <AppText
            allowFontScaling={false}
            numberOfLines={2}
            size={13}
            lineHeight={18}
            color={Theme.textDarkBlueH900}
            style={styles.description}
          >
            {description}
          </AppText>
        )}
      </Touchable>
      {!isBanned && (
        <View style={[styles.counters, !isProfile && styles.communityCounters]}>
          <SpaceOrProfileStatsView space={space} isProfile={isProfile} />
        </View>
      )}
    </SpaceCardWrapper>
  )
})

const styles = StyleSheet.create({
  personHead: { height: aligned(164), alignItems: 'center' },
  communityHead: { height: aligned(184), alignItems: 'center' },
  avatar: { height: aligned(110), paddingTop: aligned(16) },
  communityAvatar: { height: aligned(124) },
  name: { maxWidth: aligned(216), textAlign: 'center' },
  alias: { maxWidth: aligned(190), textAlign: 'center' },
  rest: { flex: 1, justifyContent: 'center', paddingHorizontal: Theme.space16 },
  description: { textAlign: 'center' },
  counters: {
    marginHorizontal: Theme.space16,
    paddingVertical: aligned(3),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Theme.borderGreyColor,
  },
  communityCounters: { paddingVertical: Theme.space8 },
})
