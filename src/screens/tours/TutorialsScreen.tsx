/*
 * Lists the app's sections as rows, and a press on a row replays the tour of that section. Each
 * route from `sections` serves as the row's key, leads to its title through `tabItems`, and is the
 * argument of `replayTour`. A new section therefore needs an entry in `tabItems`, or reading its
 * caption throws.
 */
import { ScrollView, StyleSheet } from 'react-native'
import { tabItems } from '../../components/navigation/tabItems'
import { sections } from '../../core/AppScreens'
import { appProvider } from '../../core/appProvider'
import { AppText } from '../../elements/AppText'
import { Icon } from '../../elements/Icon'
import { TitledScreen } from '../../elements/TitledScreen'
import { Touchable } from '../../elements/Touchable'
import { screenTitle } from '../../models/tours/tutorialTours'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** Shows the tour of any tab once more. */
export const TutorialsScreen = () => (
  <TitledScreen title={strings('profile_settings_menu.tutorial')}>
    <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.list}>
      {sections.map(route => (
        <Touchable key={route} onPress={() => appProvider.application.replayTour(route)} style={styles.row}>
          <AppText style={styles.title}>{screenTitle(tabItems[route].caption)}</AppText>
          <Icon name="next" size={Theme.fontSize18} color={Theme.grayIconColor} />
        </Touchable>
      ))}
    </ScrollView>
  </TitledScreen>
)

/**
 * The title takes the free width and so pushes the arrow to the end. The row's height is only a
 * minimum, which lets a long title wrap and the row grow.
 */
const styles = StyleSheet.create({
  list: { paddingHorizontal: Theme.screenWidthPadding },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: Theme.aligned(46),
    paddingVertical: Theme.space14,
  },
  title: { flex: 1 },
})
