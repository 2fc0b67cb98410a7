/*
 * Places an avatar beside the name and the profession or type of a space, with the caller's
 * children as further lines. It returns a fragment, so the parent has to lay the two parts out in
 * a row, as SpaceMapInfoBlock does.
 */
import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import type { Space } from '../../models/spaces/Space'
import { Theme } from '../../utils/theme'
import { SpaceAvatar } from '../spaces/SpaceAvatar'

/** Who or what a space is. What else is to say of it stands below its name. */
export const SpaceSummary = observer(({ space, children }: PropsWithChildren<{ space: Space }>) => (
  <>
    <SpaceAvatar space={space} size="medium" />
    <View style={styles.texts}>
      <AppText numberOfLines={1} size={16} weight="600">
        {space.name}
      </AppText>
      <AppText numberOfLines={2} color={Theme.darkGreyColor}>
        {space.professionOrType}
      </AppText>
      {children}
    </View>
  </>
))

/**
 * The texts take the width that the avatar leaves, which is what makes long names end in an
 * ellipsis.
 */
const styles = StyleSheet.create({
  texts: { flex: 1, alignItems: 'flex-start', gap: Theme.aligned(2) },
})
