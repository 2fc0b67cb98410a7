import { useRoute } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import { Theme } from '../../utils/theme'

/** Stands in for a screen that is still to come. */
export const PlaceholderScreen = () => {
  const { name } = useRoute()
  return (
    <Screen safearea>
      <ScreenHeader
        usedSafeArea
        centered
        title={name}
        left={{ icon: 'back', onPress: () => appProvider.application.navigateBack() }}
      />
      <View style={styles.content}>
        <AppText color={Theme.grayIconColor}>{name}</AppText>
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
