import { observer } from 'mobx-react-lite'
import { StyleSheet, Text, View } from 'react-native'
import { SpaceType } from '../../api/ServerTypes'
import { appProvider } from '../../core/appProvider'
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
  const { name, alias, description, profession, categories, brandsList, isBanned } = space
  const open = () => appProvider.application.navigateToSpaceScreen(space.id)
  const onCover = !isProfile && !!space.cover && styles.onCover
  const labels = [
    ...(isProfile ? [profession] : categories.list.map(category => category.name)),
    ...brandsList.map(({ shortName }) => shortName),
  ].filter(label => label.trim())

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
        <Text allowFontScaling={false} numberOfLines={alias ? 1 : 2} style={[styles.name, onCover]}>
          {name}
        </Text>
        {!!alias && (
          <Text allowFontScaling={false} numberOfLines={2} style={[styles.alias, onCover]}>
            {`@${alias}`}
          </Text>
        )}
      </Touchable>
      {!isBanned && !!labels.length && <SpaceLabels labels={labels} />}
      <Touchable accessible={false} role="none" focusable={false} onPress={open} style={styles.rest}>
        {!isBanned && !isProfile && (
          <Text allowFontScaling={false} numberOfLines={2} style={styles.description}>
            {description}
          </Text>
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

const text = { fontFamily: Theme.fontFamilyRegular, textAlign: 'center' } as const

const styles = StyleSheet.create({
  personHead: { height: aligned(164), alignItems: 'center' },
  communityHead: { height: aligned(184), alignItems: 'center' },
  avatar: { height: aligned(110), paddingTop: aligned(16) },
  communityAvatar: { height: aligned(124) },
  name: {
    ...text,
    maxWidth: aligned(216),
    fontSize: Theme.fontSize18,
    lineHeight: aligned(22),
    fontWeight: '700',
    color: Theme.mainDark,
  },
  alias: {
    ...text,
    maxWidth: aligned(190),
    fontSize: Theme.fontSize13,
    lineHeight: aligned(16),
    color: Theme.darkGreyColor,
  },
  onCover: { color: Theme.bgColor },
  rest: { flex: 1, justifyContent: 'center', paddingHorizontal: Theme.space16 },
  description: {
    ...text,
    fontSize: Theme.fontSize13,
    lineHeight: aligned(18),
    color: Theme.textDarkBlueH900,
  },
  counters: {
    marginHorizontal: Theme.space16,
    paddingVertical: aligned(3),
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: Theme.borderGreyColor,
  },
  communityCounters: { paddingVertical: Theme.space8 },
})
