import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import type { Space } from '../../models/spaces/Space'
import { Theme } from '../../utils/theme'
import { SpaceAvatar } from '../spaces/SpaceAvatar'

/** Who or what a space is. What else is to say of it stands below its name. */
export const SpaceSummary = observer(({ space, children }: PropsWithChildren<{ space: Space }>) => (
  <>
    <SpaceAvatar space={space} size="medium" />
    <View style={styles.texts}>
      <Text numberOfLines={1} maxFontSizeMultiplier={1.5} style={styles.name}>
        {space.name}
      </Text>
      <Text numberOfLines={2} maxFontSizeMultiplier={1.5} style={styles.profession}>
        {space.professionOrType}
      </Text>
      {children}
    </View>
  </>
))

const styles = StyleSheet.create({
  texts: { flex: 1, alignItems: 'flex-start', gap: Theme.aligned(2) },
  name: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize16,
    fontWeight: '600',
    color: Theme.mainDark,
  },
  profession: {
    fontFamily: Theme.fontFamilyRegular,
    fontSize: Theme.fontSize14,
    color: Theme.darkGreyColor,
  },
})
