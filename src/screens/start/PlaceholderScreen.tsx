import { useRoute } from '@react-navigation/native'
import { StyleSheet, Text, View } from 'react-native'
import { barRoutes } from '../../components/navigation/routeLists'
import { appProvider } from '../../core/appProvider'
import { ScreenHeader } from '../../elements/headers/ScreenHeader'
import { Screen } from '../../elements/Screen'
import { Theme } from '../../utils/theme'

/** Stands in for a screen that is still to come. */
export const PlaceholderScreen = () => {
  const { name } = useRoute()
  const isTab = (barRoutes as readonly string[]).includes(name)
  return (
    <Screen safearea>
      <ScreenHeader
        usedSafeArea
        centered
        title={name}
        left={isTab ? undefined : { icon: 'back', onPress: () => appProvider.application.navigateBack() }}
      />
      <View style={styles.content}>
        <Text style={styles.text}>{name}</Text>
      </View>
    </Screen>
  )
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  text: { fontFamily: Theme.fontFamilyRegular, fontSize: Theme.fontSize14, color: Theme.grayIconColor },
})
