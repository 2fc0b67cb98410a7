/*
 * Offers the spaces that match a mention in a draggable sheet, and hands the chosen one to its
 * owner through onPress. The suggestions come from the shared model, so typing and searching
 * happen elsewhere. The lowest position of the sheet is worked out from the number of rows, and an
 * empty view of the same height keeps that room free in the layout.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet, View } from 'react-native'
import { useSharedValue } from 'react-native-reanimated'
import { SpaceType, type Wire } from '../../../api/ServerTypes'
import { appProvider } from '../../../core/appProvider'
import { AppText } from '../../../elements/AppText'
import { DraggableSheet } from '../../../elements/DraggableSheet'
import { FastImageWithIndicator } from '../../../elements/FastImageWithIndicator'
import { getSpaceImage } from '../../../elements/getSpaceImage'
import { List } from '../../../elements/lists/List'
import { ListLoader } from '../../../elements/lists/ListLoader'
import { useScrollViewInSheet } from '../../../elements/lists/ScrollViewInSheet'
import { Touchable } from '../../../elements/Touchable'
import { keepsFocus } from '../../../platform/keyboard'
import { ShadowType, withShadow } from '../../../utils/shadows'
import { Theme } from '../../../utils/theme'

const { aligned } = Theme

const PICTURE = aligned(44)
/**
 * Rows have this fixed height in the styles too. The sheet's height is counted in rows, so a row
 * that grew with its content would make that sum wrong.
 */
const ROW_HEIGHT = PICTURE + Theme.space16
/** A row that is cut off tells that there are more. */
const MOST_ROWS = 3.5

/** The spaces that the mention could mean which is being typed. */
export const MentionSuggestionsList = observer(({ onPress }: { onPress: (space: Wire.Space) => void }) => {
  const { mentions, loading } = appProvider.application.model.mentions
  // The alias is the only text in a row, so a space without one would leave it blank.
  const suggestions = mentions.filter(({ alias }) => alias)
  // These hooks have to stay above the early return. Below it, their number would change between a
  // render with suggestions and one without, which React does not allow.
  const renderScrollComponent = useScrollViewInSheet(useSharedValue(0))
  // Also applies while loading, so the loader is seen only when there are suggestions in the model
  // at that time.
  if (!suggestions.length) return null
  // Two suggestions give a height of two rows, four or more give 3.5 rows. The sheet can then be
  // drawn up to its full height.
  const height = Math.min(suggestions.length, MOST_ROWS) * ROW_HEIGHT
  return (
    <>
      {/* The line that is being typed stays above the sheet. */}
      <View style={{ height }} />
      <DraggableSheet handleComponent={null} style={styles.sheet} snapPoints={[height, '100%']}>
        <View {...keepsFocus} style={styles.content}>
          {loading ? (
            <ListLoader />
          ) : (
            <List
              data={suggestions}
              keyExtractor={({ id }) => id}
              renderItem={({ item }) => <Suggestion space={item} onPress={() => onPress(item)} />}
              renderScrollComponent={renderScrollComponent}
            />
          )}
        </View>
      </DraggableSheet>
    </>
  )
})

/**
 * The cover is preferred, and the avatar serves where the cover is missing or empty.
 */
const Suggestion = ({ space, onPress }: { space: Wire.Space; onPress: () => void }) => (
  <Touchable useGestureHandler onPress={onPress} style={styles.row}>
    <FastImageWithIndicator
      source={getSpaceImage(space.cover || space.avatar)}
      style={[styles.picture, space.type === SpaceType.SelfEmployed && styles.round]}
    />
    <AppText numberOfLines={1} size={16} weight="600" style={styles.alias}>
      {space.alias}
    </AppText>
  </Touchable>
)

/**
 * The round style comes after the picture's in the array, so its radius wins. Half of the side
 * length turns the square into a circle.
 */
const styles = StyleSheet.create({
  /** It lies over white. */
  sheet: withShadow({ borderRadius: aligned(20) }, { shadowType: ShadowType.TopOnly, shadowOpacity: 0.4 }),
  content: {
    flex: 1,
    overflow: 'hidden',
    borderTopStartRadius: aligned(20),
    borderTopEndRadius: aligned(20),
  },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Theme.space12,
    height: ROW_HEIGHT,
    paddingHorizontal: Theme.screenWidthPadding,
  },
  picture: { width: PICTURE, height: PICTURE, borderRadius: Theme.space10 },
  round: { borderRadius: PICTURE / 2 },
  alias: { flexShrink: 1 },
})
