/*
 * Draws a horizontal row of highlights that begins with a button for creating a story. The model
 * supplies the list and the loading and failure flags, and the footer uses them to fill the row
 * while there are no highlights.
 */
import { observer } from 'mobx-react-lite'
import { StyleSheet } from 'react-native'
import { appProvider } from '../../core/appProvider'
import { ButtonOutlined } from '../../elements/buttons/ButtonOutlined'
import { ButtonRounded } from '../../elements/buttons/ButtonRounded'
import { CardsRow } from '../../elements/lists/CardsRow'
import { HighlightsSkeleton } from '../../elements/skeletons'
import { strings } from '../../translations'
import { Theme } from '../../utils/theme'
import { HighlightsItem } from './HighlightsItem'

const { aligned } = Theme

/** Who has stories to tell, over the main feed. The first place is for one's own. */
export const HighlightsHorizontalList = observer(() => {
  const { model, getHighlightsList, showChoosePlaceForHighlights } = appProvider.application
  const { list, loading, failed } = model.highlightsList
  // An empty feed has a button of its own, which reads both.
  const refresh = failed && !model.mainNewsList.isEmpty && (
    <ButtonOutlined text={strings('common.refresh')} onPress={getHighlightsList} style={styles.refresh} />
  )
  // The leading undefined stands for the create button and gets the key 'new', so three highlights
  // make four cards. The footer is for an empty list only: the skeleton while loading, otherwise
  // the refresh button if loading failed. With highlights present, a failed refresh shows no
  // button.
  return (
    <CardsRow
      data={[undefined, ...list]}
      keyExtractor={highlight => highlight?.id ?? 'new'}
      renderCard={highlight =>
        highlight ? (
          <HighlightsItem item={highlight} />
        ) : (
          <ButtonRounded
            outlined
            icon="plus"
            label={strings('news.stories.create')}
            onPress={showChoosePlaceForHighlights}
          />
        )
      }
      width={aligned(68)}
      ahead={8}
      contentContainerStyle={styles.row}
      footer={!list.length && (loading ? <HighlightsSkeleton /> : refresh)}
    />
  )
})

const styles = StyleSheet.create({
  refresh: { marginVertical: aligned(8) },
  row: { minHeight: aligned(90), paddingStart: Theme.screenWidthPadding, paddingEnd: aligned(32) },
})
