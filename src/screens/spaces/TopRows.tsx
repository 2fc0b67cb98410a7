import { observer } from 'mobx-react-lite'
import type { PropsWithChildren } from 'react'
import { ScrollView, StyleSheet, View } from 'react-native'
import Animated, { useAnimatedStyle } from 'react-native-reanimated'
import { ButtonOutlined } from '../../components/buttons/ButtonOutlined'
import { useArrival } from '../../components/modals/motion'
import { InterestProfileList } from '../../components/spaces/InterestProfileList'
import { InterestSpacesList } from '../../components/spaces/InterestSpacesList'
import { SpacesAdsList } from '../../components/spaces/SpacesAdsList'
import { appProvider } from '../../core/appProvider'
import { TopListType } from '../../models/enumerations'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'

/** What stands after the last row, so that it can be scrolled clear of the sheet. */
export const AFTER_TOP_ROWS = 0.2 * Theme.screenHeight

/** The most interesting people and places nearby, behind the sheet with the whole list. */
export const TopRows = observer(() => {
  const { model, navigateToTopListScreen } = appProvider.application
  const { ads, topProfilesList, topSpacesList, spacesScreenCtrl } = model
  return (
    <ScrollView
      aria-hidden={spacesScreenCtrl.bottomSheetIsOpen}
      showsVerticalScrollIndicator={false}
      contentContainerStyle={styles.content}
    >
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
      {!topSpacesList.emptyList && (
        <Row
          title={strings('nearby.places')}
          onPress={() => navigateToTopListScreen(TopListType.Spaces, topSpacesList, strings('spaces.top'))}
        >
          <InterestSpacesList list={topSpacesList} />
        </Row>
      )}
    </ScrollView>
  )
})

interface RowProps {
  title: string
  /** Shows all of them. */
  onPress: () => void
}

const Row = ({ title, onPress, children }: PropsWithChildren<RowProps>) => {
  const { setTopListBlockHeight } = appProvider.application.model.spacesScreenCtrl
  const left = useArrival()
  const shown = useAnimatedStyle(() => ({ opacity: 1 - left.value }))
  return (
    <Animated.View
      onLayout={({ nativeEvent }) => setTopListBlockHeight(nativeEvent.layout.height)}
      style={[styles.row, shown]}
    >
      <ButtonOutlined
        isRightIcon
        icon="next"
        iconSize={12}
        text={title}
        onPress={onPress}
        style={styles.title}
      />
      {children}
    </Animated.View>
  )
}

const { aligned } = Theme

const styles = StyleSheet.create({
  content: { paddingBottom: AFTER_TOP_ROWS },
  ads: { minHeight: aligned(30) },
  row: { gap: Theme.space12, paddingBottom: Theme.space20 },
  title: {
    width: 'auto',
    alignSelf: 'flex-start',
    height: aligned(32),
    paddingHorizontal: Theme.space12,
    marginHorizontal: Theme.screenWidthPadding,
    borderRadius: aligned(16),
  },
})
