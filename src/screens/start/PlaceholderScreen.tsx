/*
 * Shows the name of the current route both as the title and in the middle of the content, so one
 * component can serve several routes without props.
 */
import { useRoute } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { AppText } from '../../elements/AppText'
import { TitledScreen } from '../../elements/TitledScreen'
import { Theme } from '../../utils/theme'

/** Stands in for a screen that is still to come. */
export const PlaceholderScreen = () => {
  // The name goes to the title as it is, without passing through the translations.
  const { name } = useRoute()
  return (
    <TitledScreen title={name}>
      <View style={styles.content}>
        <AppText color={Theme.grayIconColor}>{name}</AppText>
      </View>
    </TitledScreen>
  )
}

const styles = StyleSheet.create({
  content: { flex: 1, alignItems: 'center', justifyContent: 'center' },
})
