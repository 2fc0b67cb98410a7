/*
 * Draws the offers and up to two titled rows, people and then places, in a column that scrolls
 * behind the bottom sheet. Each row fades in, reports its height to the screen's controller and
 * has a title button that opens the full list. The same controller tells whether the sheet is
 * open, and the column is marked as covered accordingly.
 */
import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { InterestProfileList } from '../../components/spaces/InterestProfileList'
import { InterestSpacesList } from '../../components/spaces/InterestSpacesList'
import { SpacesAdsList } from '../../components/spaces/SpacesAdsList'
import { appProvider } from '../../core/appProvider'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { covered } from '../../elements/covered'
import { useArrival } from '../../elements/modals/motion'
import { TopListType } from '../../models/enumerations'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** The most interesting people and places nearby, behind the sheet with the whole list. */
export const TopRows = observer(() => {
  const { model, navigateToTopListScreen } = appProvider.application
  const { ads, topProfilesList, topSpacesList, spacesScreenCtrl } = model
  // The people would push the places down under the user's finger.
  const peopleAreComing = topProfilesList.emptyList && topProfilesList.loading
  // While the people are empty and loading, the places wait. If people arrive, both rows show; if
  // loading ends with none, the places stand alone. A reload with people already there hides
  // nothing, because the list is not empty then.
  return (
    <View {...covered(spacesScreenCtrl.bottomSheetIsOpen)} style={styles.rows}>
      <ScrollView showsVerticalScrollIndicator={false} contentContainerStyle={styles.content}>
        <View style={styles.ads}>
          <SpacesAdsList list={ads} />
        </View>
        {!topProfilesList.emptyList && (
          <Row
            title={strings('nearby.people')}
            onPress={() =>
              navigateToTopListScreen(TopListType.Profiles, topProfilesList, strings('people.top'))
            }
          >
            <InterestProfileList list={topProfilesList} />
          </Row>
        )}
        {!topSpacesList.emptyList && !peopleAreComing && (
          <Row
            title={strings('nearby.places')}
            onPress={() => navigateToTopListScreen(TopListType.Spaces, topSpacesList, strings('spaces.top'))}
          >
            <InterestSpacesList list={topSpacesList} />
          </Row>
        )}
      </ScrollView>
    </View>
  )
})

interface RowProps {
  title: string
  /** Shows all of them. */
  onPress: () => void
}

/**
 * Both rows report to the same setter, and it gets a height without the name of the row. A row
 * that is not drawn reports nothing.
 */
const Row = ({ title, onPress, children }: PropsWithChildren<RowProps>) => {
  const { setTopListBlockHeight } = appProvider.application.model.spacesScreenCtrl
  // Opacity is the reverse of this value: 1 gives 0, 0.25 gives 0.75 and 0 gives a fully visible
  // row.
  const left = useArrival()
  // Reading the value inside this function is what ties the style to it. The fade then runs
  // without drawing the row again.
  const shown = useAnimatedStyle(() => ({ opacity: 1 - left.value }))
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => setTopListBlockHeight(nativeEvent.layout.height)}
      style={shown}
    >
      <ButtonOutlined
        isRightIcon
        icon="next"
        iconSize={12}
        numberOfLines={1}
        text={title}
        onPress={onPress}
        style={styles.title}
      />
      {children}
    </Animated.View>
  )
}

const { aligned } = Theme

/**
 * The bottom padding is a fifth of the screen: 160 on a height of 800. The title is as wide as its
 * text, up to the window less both side paddings: 368 for a width of 400 and paddings of 16. A
 * longer title is cut, as it has one line. Its radius is given as 16 to a height of 32, which
 * rounds the ends fully.
 */
const styles = StyleSheet.create({
  rows: { flex: 1 },
  /** Its end can be scrolled clear of the sheet. */
  content: { paddingBottom: 0.2 * Theme.screenHeight },
  ads: { minHeight: aligned(30) },
  title: {
    width: 'auto',
    maxWidth: Theme.windowWidth - 2 * Theme.screenWidthPadding,
    alignSelf: 'flex-start',
    height: aligned(32),
    paddingHorizontal: Theme.space12,
    marginHorizontal: Theme.screenWidthPadding,
    borderRadius: aligned(16),
    // Its touch area reaches over the cards' edge.
    zIndex: 1,
  },
})
